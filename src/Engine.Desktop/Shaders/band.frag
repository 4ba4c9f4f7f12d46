in vec3 vWorld;
in vec2 vUv;
in vec4 vColor;
uniform sampler2D uSource;
uniform vec4 uPicturePart, uPiece, uKind;    // as in surface.frag and seethrough.frag
out vec4 oColor;
void main() {
    vec4 color = vColor;
    if (uPiece.z != 0.0) {
        vec4 picture = repeated(uSource, uPiece, vUv * uPicturePart.xy + uPicturePart.zw);
        color *= vec4(picture.rgb / max(picture.a, 0.001), picture.a);
    } else {
        color.a *= ramp(0.0, 0.3, 0.5 - abs(vUv.y - 0.5));
    }
    float clear = clearness(vWorld);
    vec3 light = uKind.z > 0.5 ? color.rgb * clear : mix(uFog.rgb, color.rgb, clear);
    oColor = vec4(light * color.a, uKind.z > 0.5 ? 0.0 : color.a);
}
