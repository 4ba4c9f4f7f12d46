// Glass, ghosts and whatever shines by itself. Alpha is multiplied in; alpha 0 adds the colour to what is behind.
in vec4 vNormal, vTangent, vTint;
flat in vec3 vLayerGlow;
in vec3 vWorld;
uniform sampler2DArray uColors;
uniform sampler2D uSource;
uniform vec4 uOverlay, uRim, uPicturePart, uPiece;
uniform vec4 uKind;                          // opacity; 1 = lit, 0 = shows its colour; 1 = adds
out vec4 oColor;

void main() {
    vec2 uv = vec2(vTangent.w, vTint.w);
    vec4 painted = texture(uColors, vec3(uv * uPicturePart.xy + uPicturePart.zw, vLayerGlow.x));
    float opacity = uKind.x, gloss = clamp(painted.a + vNormal.w, 0.0, 1.0);
    if (uPiece.z != 0.0) {
        vec4 picture = repeated(uSource, uPiece, uv * 2.0 * uPicturePart.xy + uPicturePart.zw);
        painted.rgb = picture.rgb / max(picture.a, 0.001);
        opacity *= picture.a;
    }
    vec3 n = normalize(vNormal.xyz), v = normalize(uCamera.xyz - vWorld), base = painted.rgb * painted.rgb * vTint.rgb;
    float rim = pow(1.0 - abs(dot(n, v)), max(uRim.w, 0.1));
    base = mix(base, uOverlay.rgb * uOverlay.rgb, uOverlay.a);
    vec3 color = uKind.y > 0.5 ? shade(vWorld, n, base, gloss, 1.0) + base * vLayerGlow.y * 2.2 : base * (1.0 + vLayerGlow.y * 2.2);
    color = fogged(color + uRim.rgb * rim, vWorld);
    opacity = clamp(opacity + rim * dot(uRim.rgb, vec3(0.33)), 0.0, 1.0);
    oColor = vec4(color * opacity, uKind.z > 0.5 ? 0.0 : opacity);
}
