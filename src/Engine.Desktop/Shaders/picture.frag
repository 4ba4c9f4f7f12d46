// What a camera sees, on a canvas. It may fill the window, so this is as short as can be.
in vec2 vUv, vAt;
in vec4 vColor;
flat in vec4 vClip;
uniform sampler2D uSource;
out vec4 oColor;
void main() {
    if (any(lessThan(vAt, vClip.xy)) || any(greaterThan(vAt, vClip.zw))) discard;
    oColor = texture(uSource, vUv) * vec4(vColor.rgb * vColor.a, vColor.a);
}
