in vec4 vNormal, vTangent, vTint;
flat in vec2 vLayerGlow;
uniform sampler2DArray uColors;              // colour (gamma 2) and gloss
uniform sampler2DArray uSlopes;
#ifdef WORLD_PLACE
in vec3 vWorld;
uniform vec4 uOverlay, uRim, uPicturePart;   // rgb and share; rgb and power; scale and offset, no scale for no picture
uniform sampler2D uSource;
#endif
layout(location = 0) out vec4 oAlbedo;       // rgb with gamma 2, glow
layout(location = 1) out vec4 oNormal;       // world normal, gloss

void main() {
    vec3 at = vec3(vTangent.w, vTint.w, vLayerGlow.x);
    vec4 color = texture(uColors, at);
    vec2 bump = texture(uSlopes, at).xy * 2.0 - 1.0;
    vec3 n = normalize(vNormal.xyz), t = normalize(vTangent.xyz);
    float glow = vLayerGlow.y;
#ifdef WORLD_PLACE
    if (uPicturePart.x != 0.0) {
        color = vec4(texture(uSource, at.xy * 2.0 * uPicturePart.xy + uPicturePart.zw).rgb, 0.3);
        bump = vec2(0);
    }
#endif
    vec3 bumped = normalize(n * 0.8 + t * bump.x + cross(n, t) * bump.y), albedo = color.rgb * sqrt(vTint.rgb);
#ifdef WORLD_PLACE
    float rim = pow(1.0 - max(dot(bumped, normalize(uCamera.xyz - vWorld)), 0.0), max(uRim.w, 0.1));
    albedo = mix(albedo, uOverlay.rgb, uOverlay.a);
    albedo = mix(albedo, sqrt(uRim.rgb), rim * min(dot(uRim.rgb, vec3(1)), 1.0));
    glow = max(max(glow, uOverlay.a * 0.3), rim * dot(uRim.rgb, vec3(0.33)));
#endif
    oAlbedo = vec4(albedo, glow);
    oNormal = vec4(bumped * 0.5 + 0.5, clamp(color.a + vNormal.w, 0.0, 1.0));
}
