in vec4 vNormal, vTangent, vTint;
flat in vec3 vLayerGlow;                     // layer, glow, layer of the grain
uniform sampler2DArray uColors;              // colour (gamma 2) and gloss
uniform sampler2DArray uSlopes;
uniform sampler2DArray uGrain;               // slopes, shade and gloss around 0.5
#ifdef WORLD_PLACE
in vec3 vWorld;
uniform vec4 uOverlay, uRim;                 // rgb and share; rgb and power
uniform vec4 uPicturePart, uPiece;           // scale and offset; where the picture lies in its texture, no size for none
uniform sampler2D uSource;
uniform vec4 uDissolves;                     // x: how near to the eyes it begins to lose its points
#endif
layout(location = 0) out vec4 oAlbedo;       // rgb with gamma 2, glow
layout(location = 1) out vec4 oNormal;       // world normal, shorter where less than the pixel is filled; gloss

/// What only a near eye sees. pixel: how much of the sheet a pixel covers.
vec4 grainAt(vec2 at, float pixel) {
    return (textureLod(uGrain, vec3(at * 2.0, vLayerGlow.z), log2(pixel * 1024.0)) - 0.5) * ramp(0.005, 0.002, pixel);
}

void main() {
#ifdef WORLD_PLACE
    float left = smoothstep(uDissolves.x * 0.6, uDissolves.x + 1e-4, distance(vWorld, uCamera.xyz));
    if (dither(gl_FragCoord.xy) >= left) discard;
#endif
    vec3 at = vec3(vTangent.w, vTint.w, vLayerGlow.x);
#ifdef WORLD_PLACE
    vec2 inPicture = at.xy * 2.0 * uPicturePart.xy + uPicturePart.zw;
    at.xy = at.xy * uPicturePart.xy + uPicturePart.zw;
#endif
    vec2 size = fwidth(at.xy);
    vec4 grain = grainAt(at.xy, max(size.x, size.y)), color = texture(uColors, at);
    vec2 bump = texture(uSlopes, at).xy * 2.0 - 1.0 + grain.xy;
    color = vec4(color.rgb * (1.0 + grain.z * 1.4), color.a + grain.w * 0.5);
    vec3 n = normalize(vNormal.xyz), t = normalize(vTangent.xyz);
    float glow = vLayerGlow.y;
#ifdef WORLD_PLACE
    if (uPiece.z != 0.0) {
        color = vec4(repeated(uSource, uPiece, inPicture).rgb, 0.3);
        bump = vec2(0);
    }
#endif
    vec3 bumped = normalize(n * 0.8 + t * bump.x + cross(n, t) * bump.y), albedo = color.rgb * sqrt(vTint.rgb);
#ifdef WORLD_PLACE
    float edge = 1.0 - max(dot(bumped, normalize(uCamera.xyz - vWorld)), 0.0), rim = pow(edge, max(uRim.w, 0.1));
    vec2 cover = covered(uOverlay.a, edge);
    albedo = mix(albedo, uOverlay.rgb, cover.x);
    albedo = mix(albedo, sqrt(uRim.rgb), rim * min(dot(uRim.rgb, vec3(1)), 1.0));
    glow = max(max(glow, cover.y), rim * dot(uRim.rgb, vec3(0.33)));
#endif
    oAlbedo = vec4(albedo, glow);
    bumped *= 1.0 - 0.5 * clamp(-1.0 - vNormal.w, 0.0, 1.0);
    oNormal = vec4(bumped * 0.5 + 0.5, clamp(color.a + vNormal.w, 0.0, 1.0));
}
