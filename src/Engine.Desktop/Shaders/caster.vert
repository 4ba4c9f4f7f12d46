layout(location = 0) in vec3 aPosition;
layout(location = 5) in vec4 aX;
layout(location = 6) in vec4 aY;
layout(location = 7) in vec4 aZ;
uniform int uSpot;
void main() {
    vec4 p = vec4(aPosition, 1);
    gl_Position = uSpots[uSpot].matrix * vec4(dot(aX, p), dot(aY, p), dot(aZ, p), 1);
}
