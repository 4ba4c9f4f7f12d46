in vec2 vUv;
uniform sampler2D uScene, uGlow, uDepth, uNormal;
uniform vec4 uFaults;                        // grain, colour fringes, vignette, glitch
uniform vec4 uStrength;                      // bloom, exponent for the monitor
out vec4 oColor;

float hash(vec2 p) {
    vec3 q = fract(vec3(p.xyx) * 0.1031);
    q += dot(q, q.yzx + 33.33);
    return fract((q.x + q.y) * q.z);
}

/// What a surface leaves free of a pixel that is wider.
float gap(vec2 uv) { return clamp(1.96 - 2.0 * length(texture(uNormal, uv).xyz * 2.0 - 1.0), 0.0, 1.0); }

/// A whole point: between two there is nothing to see.
vec3 pointAt(vec2 uv, ivec2 beside) {
    ivec2 size = textureSize(uScene, 0);
    return texelFetch(uScene, clamp(ivec2(uv * vec2(size)) + beside, ivec2(0), size - 1), 0).rgb;
}

/// In the gap one sees what lies beside it: of two neighbours the one that differs, for the other belongs to the same wire.
vec3 sceneAt(vec2 uv) {
    vec3 c = pointAt(uv, ivec2(0)), left = pointAt(uv, ivec2(-1, 0)), below = pointAt(uv, ivec2(0, -1));
    float toLeft = distance(c, left), toBelow = distance(c, below);
    return mix(c, mix(below, left, toLeft / (toLeft + toBelow + 0.0001)), gap(uv));
}

// Red and blue lie a little apart. Only the outlines of things get a coloured rim: on one flat surface the depth rises
// evenly, and its painted edges stay clean.
vec3 fringed(vec2 uv, vec2 split) {
    vec3 c = sceneAt(uv);
    float depth = texture(uDepth, uv).r, bend = texture(uDepth, uv + split).r + texture(uDepth, uv - split).r - 2.0 * depth;
    float edge = ramp(0.02, 0.1, abs(bend) * uDepthRange.y * distanceAt(depth));
    edge *= ramp(0.8, 2.0, length(split * vec2(textureSize(uScene, 0))));        // a narrower rim would break into crumbs
    return vec3(mix(c.r, pointAt(uv + split, ivec2(0)).r, edge), c.g, mix(c.b, pointAt(uv - split, ivec2(0)).b, edge));
}

/// A wave of air bends what is seen through its front, and whoever it passes sees everything jump. From afar one only hears it.
vec2 bent(vec2 uv) {
    vec3 to = uGust.xyz - uCamera.xyz, ray = normalize(pixelRay(uv));
    float away = length(to), along = dot(to, ray), force = uGustStrength.x * max(1.0 - uGust.w / 16.0, 0.0);
    float front = (length(to - ray * along) - uGust.w) / 0.3, over = (away - uGust.w) / 0.9;
    vec4 begin = uViewProjection * vec4(uGust.xyz, 1);
    if (along > 0.0 && away > uGust.w)
        uv -= normalize(uv - begin.xy / begin.w * 0.5 - 0.4999) * (force * 0.03 * exp(-front * front));
    return 0.5 + (uv - 0.5) * (1.0 - 0.08 * force * exp(-over * over));
}

void main() {
    vec2 uv = uGustStrength.x > 0.0 ? bent(vUv) : vUv, middle = uv - 0.5;
    float time = uCamera.w, r2 = dot(middle, middle);
    if (uFaults.w > 0.0) {                   // torn rows that jump sideways
        float tick = floor(time * 14.0), row = floor(uv.y * 18.0 + hash(vec2(tick, 3.0)) * 6.0);
        float torn = step(1.0 - 0.35 * uFaults.w, hash(vec2(row, tick)));
        uv.x += torn * (hash(vec2(row, tick + 7.0)) - 0.5) * 0.16 * uFaults.w;
    }
    vec2 split = middle * (r2 * 0.01) * uFaults.y + vec2(uFaults.w * 0.006, 0);
    vec3 c = fringed(uv, split);
    vec3 glow = texture(uGlow, uv).rgb;
    c += glow * (uStrength.x * inversesqrt(1.0 + 280.0 * dot(glow, glow)));  // 0.06 at most: more would bleach faces in a bright doorway
    c *= 1.0 - uFaults.z * ramp(0.08, 0.62, r2);
    float peak = max(max(c.r, c.g), c.b), over = max(peak - 0.7, 0.0);
    c *= (peak - over + over / (1.0 + over / 0.7)) / max(peak, 0.001);    // what is too bright keeps its colour, and doesn't burn out
    c = c * (2.51 * c + 0.03) / (c * (2.43 * c + 0.59) + 0.14);          // filmic curve
    c = sqrt(clamp(c, 0.0, 1.0));
    float tone = dot(c, vec3(0.3, 0.59, 0.11));
    c = mix(vec3(tone), c, 0.93) * vec3(0.965, 1.01, 1.0);
    float grain = uFaults.x * (0.1 + 3.6 * tone * (1.0 - tone));          // none to speak of in black rooms
    c += (hash(gl_FragCoord.xy + fract(time * 7.13) * vec2(311, 173)) - 0.5) * grain;
    if (uStrength.y != 1.0) c = pow(max(c, 0.0), vec3(uStrength.y));
    float cover = uCounts.y == 0 && texture(uDepth, vUv).r == 1.0 ? uBackground.a : 1.0;
    oColor = vec4(c * cover, cover);
}
