in vec2 vUv;
uniform sampler2D uScene;
uniform vec4 uStep;
out vec4 oColor;
vec3 pair(float k) { return texture(uScene, vUv + uStep.xy * k).rgb + texture(uScene, vUv - uStep.xy * k).rgb; }
void main() { oColor = vec4(texture(uScene, vUv).rgb * 0.2270 + pair(1.385) * 0.3162 + pair(3.231) * 0.0703, 1); }
