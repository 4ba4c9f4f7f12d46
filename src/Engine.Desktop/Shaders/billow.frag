in vec2 vAt;
flat in mat3 vOwn;
flat in vec4 vDepth;
flat in vec3 vSun, vColor, vFog, vState;
out vec4 oColor;

float crumb(vec2 at) {
    vec2 p = fract(floor(mat2(0.8, -0.6, 0.6, 0.8) * at * vec2(7, 11) + vState.y * 40.0) * vec2(0.1031, 0.1030));
    p += dot(p, p.yx + 33.33);
    return fract((p.x + p.y) * p.x);
}

void main() {
    float r2 = dot(vAt, vAt);
    if (r2 >= 1.0) discard;
    float front = sqrt(1.0 - r2);
    vec3 n = vOwn * vec3(vAt, front);

    // Twelve knobs, of which each place belongs to the nearest; they stand out of the ball, with ink between them.
    vec3 bent = normalize(n + 0.22 * sin(n.yzx * 5.0 + vState.y * vec3(1, 2, 3))), a = abs(bent);
    const vec2 KNOB = vec2(0.5257, 0.8507);
    vec3 near = vec3(dot(a.yz, KNOB), dot(a.xy, KNOB), dot(a.zx, KNOB));
    float best = max(near.x, max(near.y, near.z)), next = near.x + near.y + near.z - best - min(near.x, min(near.y, near.z));
    vec3 knob = sign(bent) * (best == near.x ? vec3(0, KNOB) : best == near.y ? vec3(KNOB, 0) : vec3(KNOB.y, 0, KNOB.x));
    float high = smoothstep(0.78, 1.0, best), wool = crumb(vAt * 5.0) - 0.5, edge = front + high * 0.45 + wool * 0.12;
    if (edge < 0.4) discard;
    float left = vState.x;
    if (left < 1.0 && crumb(vAt) * 0.6 + (1.0 - high) * 0.3 + 0.1 > left) discard;       // it goes in crumbs, creases first

    vec3 color;
    bool isInk = best - next < 0.05 * (high + 0.15) - 0.02 * sin(dot(bent, vec3(9, 7, 8))) || edge < 0.52;
    if (vState.z > 0.5) {
        float heat = front * 0.6 + high * 0.6 + wool * 0.12 - (1.0 - left) * 0.5;
        color = vColor * (heat > 0.95 ? vec3(2.2) : heat > 0.66 ? vec3(1.5, 1.1, 1.1) : heat > 0.42 ? vec3(0.9, 0.5, 0.5) : vec3(0.35, 0.14, 0.14));
        if (heat > 0.95) color += 0.5;
    } else {
        float lit = dot(normalize(bent - knob * 0.62), vSun) * 0.5 + 0.5 * dot(n, vSun) + wool * 0.22;
        color = vColor * (isInk ? 0.2 : lit > 0.7 ? 1.2 : lit > 0.35 ? 0.75 : lit > 0.0 ? 0.45 : 0.26);
    }
    float away = dot(vDepth.xyz, vec3(vAt, front * (0.8 + 0.2 * high))) + vDepth.w;
    gl_FragDepth = (uDepthRange.x - 1.0 / max(away, 0.01)) / uDepthRange.y;
    oColor = vec4(color + vFog, 1);
}
