// Soot and splashes: one square for each side of the room that they have reached.
layout(location = 0) in vec4 aPlace;         // xyz from where it was thrown, and how far
layout(location = 1) in vec4 aColor;         // what it leaves of the light
layout(location = 2) in vec4 aKind;          // the side's normal, and its distance
flat out vec4 vFrom, vSide, vColor;
flat out vec3 vAcross;

void main() {
    vec3 n = aKind.xyz, across = normalize(cross(n, abs(n.y) > 0.7 ? vec3(0.8, 0, 0.6) : vec3(0, 1, 0)));
    vec2 at = (vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0) * sqrt(max(aPlace.w * aPlace.w - aKind.w * aKind.w, 0.0));
    vFrom = aPlace;
    vSide = aKind;
    vColor = aColor;
    vAcross = across;
    gl_Position = uViewProjection * vec4(aPlace.xyz - n * aKind.w + across * at.x + cross(n, across) * at.y, 1);
}
