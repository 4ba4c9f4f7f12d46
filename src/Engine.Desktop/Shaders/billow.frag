in vec2 vAt;
flat in mat3 vOwn;
flat in vec4 vDepth;
flat in vec3 vSun, vColor, vFog;
flat in vec4 vState;
flat in float vPale;
out vec4 oColor;

float crumb(vec2 at) {
    vec2 p = fract(floor(mat2(0.8, -0.6, 0.6, 0.8) * at * vec2(7, 11) * vState.w + vState.y * 40.0) * vec2(0.1031, 0.1030));
    p += dot(p, p.yx + 33.33);
    return fract((p.x + p.y) * p.x);
}

void main() {
    float r2 = dot(vAt, vAt);
    if (r2 >= 1.0) discard;
    float front = sqrt(1.0 - r2);
    vec3 n = vOwn * vec3(vAt, front);

    // Twelve knobs, of which each place belongs to the nearest; they stand out of the ball, and smaller ones out of them.
    vec3 bent = normalize(n + 0.24 * sin(n.yzx * 5.0 + vState.y * vec3(1, 2, 3))), a = abs(bent);
    vec3 ripple = sin(n.zxy * 11.0 + vState.y * vec3(3, 1, 2) + bent * 3.0);
    const vec2 KNOB = vec2(0.5257, 0.8507);
    vec3 near = vec3(dot(a.yz, KNOB), dot(a.xy, KNOB), dot(a.zx, KNOB));
    float best = max(near.x, max(near.y, near.z));
    vec3 knob = sign(bent) * (best == near.x ? vec3(0, KNOB) : best == near.y ? vec3(KNOB, 0) : vec3(KNOB.y, 0, KNOB.x));
    float wool = (crumb(vAt * 2.0) - 0.5) * (1.0 - 0.8 * vPale);
    float high = smoothstep(0.78, 1.0, best) + 0.16 * (ripple.x * ripple.y + ripple.z);

    bool isFire = vState.z == 1.0, isThin = vState.z == 2.0;
    float left = vState.x, gone = 1.0 - left, opacity = 1.0;
    float edge = front * 0.9 + high * 0.75 + wool * 0.3 - 0.62 - gone * (isThin ? 0.35 : 0.8);     // what goes, goes in wisps
    if (isThin) opacity = min(edge / (0.12 + 1.1 * gone), 1.0) * left;
    if (edge < 0.0 || opacity < 0.02) discard;

    vec3 color;
    if (isFire) {
        float heat = front * 0.6 + high * 0.6 + wool * 0.14 - gone * 0.5;
        color = heat > 0.95 ? vColor * 2.2 + 0.5
            : vColor * (heat > 0.66 ? vec3(1.5, 1.1, 1.1) : heat > 0.42 ? vec3(0.9, 0.5, 0.5) : vec3(0.35, 0.14, 0.14));
    } else {
        float lit = dot(normalize(bent - knob * 0.62 + ripple * 0.07), vSun) * 0.5 + 0.4 * dot(n, vSun) + 0.4 * high - 0.2 + wool * 0.2;
        bool isInk = !isThin && edge < 0.15 || high + wool * 0.1 < 0.06;
        float tone = isInk ? 0.13 : lit > 0.78 ? 1.15 : lit > 0.42 ? 0.7 : lit > 0.08 ? 0.38 : 0.18;
        if (isThin) tone = mix(0.6, tone, 0.55 + 0.45 * left);     // to the end it has a light and a dark side
        color = vColor * mix(tone, 0.35 + 0.65 * tone, vPale);
    }
    float away = dot(vDepth.xyz, vec3(vAt, front * (0.8 + 0.2 * high))) + vDepth.w;
    gl_FragDepth = (uDepthRange.x - 1.0 / max(away, 0.01)) / uDepthRange.y;
    oColor = vec4((color + vFog) * opacity, opacity);
}
