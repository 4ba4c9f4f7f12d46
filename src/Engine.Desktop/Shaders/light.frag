in vec2 vUv;
uniform sampler2D uAlbedo, uNormal, uDepth;
out vec4 oColor;

/// How much of the sky over a surface is free, from six depth samples on a turned spiral.
float openness(vec3 p, vec3 n, float away) {
    float angle = dither(gl_FragCoord.xy) * 6.2832, shut = 0.0;
    vec2 radius = vec2(0.5 / length(uRight.xyz), 0.5 / length(uUp.xyz)) * 0.55 / away;
    vec2 turn = vec2(cos(angle), sin(angle));
    for (int i = 0; i < 6; i++) {
        turn = vec2(turn.x * -0.7374 - turn.y * 0.6755, turn.x * 0.6755 - turn.y * 0.7374);      // golden angle
        vec2 uv = vUv + turn * radius * (float(i) + 0.7) / 6.0;
        vec3 to = uCamera.xyz + pixelRay(uv) * distanceAt(textureLod(uDepth, uv, 0.0).r) - p;
        float d2 = dot(to, to);
        shut += max(dot(n, to) - 0.02, 0.0) / (d2 + 0.02) * max(1.0 - d2 * 2.0, 0.0);
    }
    return clamp(1.0 - shut * 0.14, 0.0, 1.0);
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
    vec3 p = uCamera.xyz + pixelRay(vUv) * away, n = normal.xyz * 2.0 - 1.0, base = albedo.rgb * albedo.rgb;
    float even = dot(n, n);                  // less where several sides meet in one pixel
    if (even < 0.01 && albedo.a + normal.a > 1.99) {
        oColor = vec4(base, 1);              // the sky
        return;
    }
    n /= sqrt(even) + 0.001;
    vec3 color = shade(p, n, base, normal.a * min(even * even, 1.0), openness(p, n, away)) + base * albedo.a * 2.2;
    oColor = vec4(fogged(color, p), 1);
}
