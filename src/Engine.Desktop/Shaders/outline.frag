in float vClear;
uniform vec4 uRim;                           // how much light lies on it
out vec4 oColor;
void main() { oColor = vec4(uRim.rgb * vClear, 0); }
