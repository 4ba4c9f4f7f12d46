in vec2 vClear;
in vec3 vDye;
uniform vec4 uRim;                           // how much light lies on it; 1 = only on its edges
out vec4 oColor;
void main() { oColor = vec4(uRim.rgb * vClear.x * mix(vec3(1), vDye * pow(vClear.y, 5.0), uRim.w), 0); }
