in vec2 vUv;
uniform sampler2D uAlbedo, uNormal, uDepth;
uniform sampler2DArray uColors;
out vec4 oColor;
#ifdef SLIDE                                 // a picture is thrown on what lies ahead
uniform vec4 uSlideFrom, uSlideAhead;        // xyz and range; xyz and layer
uniform vec4 uSlideRight, uSlideUp;          // xyz and brightness; to its edges, one metre ahead
uniform vec4 uSlidePart;                     // middle of the picture on its layer, and the way to its edges

vec3 slide(vec3 p, vec3 n) {
    vec3 to = p - uSlideFrom.xyz;
    float ahead = dot(to, uSlideAhead.xyz);
    vec2 at = vec2(dot(to, uSlideRight.xyz), dot(to, uSlideUp.xyz)) / ahead;
    if (ahead < 0.1 || ahead > uSlideFrom.w || max(abs(at.x), abs(at.y)) > 1.0) return vec3(0);
    vec3 color = textureLod(uColors, vec3(uSlidePart.xy + uSlidePart.zw * at, uSlideAhead.w), 0.0).rgb;
    return color * color * (uSlideRight.w * (0.3 - 0.7 * min(dot(n, uSlideAhead.xyz), 0.0)));
}
#endif

/// How much of the sky over a surface is free, from four depth samples on a spiral, which each of four neighbours turns further;
/// they take the mean, or one would see dots. What rises only a little is no obstacle, or the painted unevenness of a flat wall
/// would shade it in a pattern.
float openness(vec3 p, vec3 n, float away) {
    vec2 odd = mod(floor(gl_FragCoord.xy), 2.0);
    float angle = (odd.x + odd.y * 2.0) * 0.3, shut = 0.0;              // all four: as far as from one sample to the next
    vec2 radius = vec2(0.5 / length(uRight.xyz), 0.5 / length(uUp.xyz)) * 0.55 / away;
    vec2 turn = vec2(cos(angle), sin(angle));
    for (int i = 0; i < 4; i++) {
        turn = vec2(turn.x * -0.7374 - turn.y * 0.6755, turn.x * 0.6755 - turn.y * 0.7374);      // golden angle
        vec2 uv = vUv + turn * radius * (float(i) + 0.7) / 4.0;
        vec3 to = uCamera.xyz + pixelRay(uv) * distanceAt(textureLod(uDepth, uv, 0.0).r) - p;
        float d2 = dot(to, to);
        shut += max(dot(n, to) - 0.02 - 0.6 * d2, 0.0) / (d2 + 0.02) * max(1.0 - d2 * 2.0, 0.0);
    }
    shut -= dFdx(shut) * (odd.x - 0.5);
    shut -= dFdy(shut) * (odd.y - 0.5);
    return clamp(1.0 - shut * 0.21, 0.0, 1.0);
}

void main() {
    ivec2 at = ivec2(gl_FragCoord.xy);
    float depth = texelFetch(uDepth, at, 0).r;
    if (depth == 1.0) {
        if (uCounts.y == 1) discard;
        oColor = vec4(uBackground.rgb, 1);
        return;
    }
    vec4 albedo = texelFetch(uAlbedo, at, 0), normal = texelFetch(uNormal, at, 0);
    float away = distanceAt(depth);
    vec3 p = uCamera.xyz + pixelRay(vUv) * away, n = normalize(normal.xyz * 2.0 - 1.0), base = albedo.rgb * albedo.rgb;
    vec3 color = shade(p, n, base, normal.a, openness(p, n, away)) + base * albedo.a * 2.2;
#ifdef SLIDE
    color += (base + 0.2) * slide(p, n);
#endif
    oColor = vec4(normal == vec4(0) ? base : fogged(color, p), 1);         // the sky has no normal
}
