in vec2 vUv;
uniform vec4 uDark;                          // x: how dark its middle is
layout(location = 0) out vec4 oAlbedo;
layout(location = 1) out vec4 oNormal;
void main() {
    float left = 1.0 - uDark.x * ramp(1.0, 0.1, length(vUv));
    oAlbedo = vec4(vec3(left), 1);
    oNormal = vec4(1, 1, 1, left);           // or polished tiles would shine through
}
