in vec3 vAt, vFrom;
flat in vec3 vRay, vSun;
in vec4 vColor;
out vec4 oColor;

float chance(vec2 cell) {
    vec2 p = fract(cell * vec2(0.1031, 0.1030));
    p += dot(p, p.yx + 33.33);
    return fract((p.x + p.y) * p.x);
}

float noise(vec2 at) {
    vec2 cell = floor(at), part = smoothstep(0.0, 1.0, at - cell);
    return mix(
        mix(chance(cell), chance(cell + vec2(1, 0)), part.x), mix(chance(cell + vec2(0, 1)), chance(cell + vec2(1)), part.x), part.y);
}

/// A lamp that one looks into: a small bright middle, and four thin rays of a cheap lens.
float glint(vec2 p, float r) {
    float across = min(abs(p.x), abs(p.y)), thin = fwidth(p.x) * 0.6;
    return r < max(0.2, thin) ? 1.0 : across < thin ? 0.45 * (1.0 - r) : 0.0;
}

/// A tongue of fire: broad at its foot, torn at its edges, licking upwards, in three flat tones.
float flame(vec2 p) {
    vec2 rising = vFrom.xy - vec2(0, uCamera.w * 2.6);
    float up = p.y * 0.5 + 0.5, lean = (noise(rising * 0.6) - 0.5) * up * 1.5;
    float width = 1.6 * sqrt(up) * (1.0 - up) + 0.001;
    float inside = 1.0 - abs(p.x + lean) / width - noise(rising * 2.4) * 0.6;
    return inside <= 0.0 ? 0.0 : inside < 0.3 ? 0.16 : inside < 0.6 ? 0.4 : 0.75;
}

/// Dust and steam are swarms of slanting crumbs, fewer to the outside: never a soft ball.
float crumbs(float r) {
    vec2 at = mat2(0.8, -0.6, 0.6, 0.8) * vFrom.xy * vec2(3.5, 7.0), cell = floor(at);
    float luck = chance(cell);
    vec2 off = abs(fract(at) - 0.3 - 0.4 * vec2(luck, fract(luck * 7.0))), size = vec2(0.16 + 0.14 * fract(luck * 13.0), 0.3);
    return all(lessThan(off, size)) && luck > r * 0.75 + 0.3 ? 1.0 : 0.0;
}

/// Wet and round: dark below, with a bright dot where the light is. Gives how bright it is.
float drop(vec2 p) {
    p.x *= 1.3 + p.y * 0.45;
    if (length(p) > 0.95) return 0.0;
    return length(p - vec2(-0.25, 0.3)) < 0.28 ? 2.2 : 0.62 + 0.4 * p.y;
}

/// A box with two slanting sides. Gives how bright the side is that the ray meets, and 0 beside it.
float piece(vec3 size, vec4 slant, float fray) {
    vec4 along = vec4(vRay, dot(slant.xyz, vRay)), from = vec4(vFrom, dot(slant.xyz, vFrom));
    vec4 middle = -from / along, reach = abs(vec4(size, slant.w) / along), enter = middle - reach, leave = middle + reach;
    float first = max(max(enter.x, enter.y), max(enter.z, enter.w));
    if (first > min(min(leave.x, leave.y), min(leave.z, leave.w))) return 0.0;
    vec3 at = vFrom + vRay * first;
    vec2 torn = abs(sin(at.zx * 4.0 + vec2(0, 1)) + 0.4 * sin(at.zx * 17.0));
    if (fray > 0.0 && any(greaterThan(abs(at.xz), size.xz - fray * torn))) return 0.0;
    vec3 side = first == enter.x ? vec3(1, 0, 0) : first == enter.y ? vec3(0, 1, 0) : first == enter.z ? vec3(0, 0, 1) : slant.xyz;
    return 0.25 + 0.9 * max(dot(side, vSun) * -sign(dot(side, vRay)), 0.0);
}

/// A flat wheel with eight teeth and a hole. Gives how bright it is, and 0 beside it.
float cog() {
    vec2 at = (vFrom - vRay * (vFrom.y / vRay.y)).xz;
    float r = length(at), rim = sin(atan(at.y, at.x) * 8.0) > 0.0 ? 0.95 : 0.7;
    return r < 0.24 || r > rim ? 0.0 : 0.35 + 0.9 * max(vSun.y * -sign(vRay.y), 0.0);
}

void main() {
    vec2 p = vAt.xy;
    float r = length(p), ink;
    switch (int(vAt.z + 0.5)) {                  // between the corners it isn't quite whole
        case 1: ink = step(abs(p.x) * 4.0 + abs(p.y), 0.95); break;                                     // spark
        case 2: ink = vColor.a > 0.0 ? crumbs(r) : flame(p); break;                                     // smoke
        case 3: ink = drop(p); break;                                                                   // drop
        case 4: ink = step(r, 0.35 + 0.6 * pow(abs(cos(atan(p.y, p.x) * 3.0)), 6.0)); break;            // flake
        case 5: ink = step(sqrt(abs(p.x)) + sqrt(abs(p.y)), 0.98); break;                               // star
        case 6: ink = step(abs(r - 0.95), fwidth(p.x) * 1.4); break;                                    // hoop
        case 8: ink = piece(vec3(0.78, 0.07, 0.55), vec4(0.6, 0, 0.8, 0.5), 0.0); break;                // shard
        case 9: ink = piece(vec3(0.55, 0.02, 0.8), vec4(1, 0, 0, 1), 0.0); break;                       // paper
        case 10: ink = piece(vec3(0.97, 0.05, 0.07), vec4(0.1, 0, 0.99, 0.09), 0.0); break;              // splinter
        case 11: ink = piece(vec3(0.62, 0.45, 0.55), vec4(0.58, 0.58, 0.58, 0.55), 0.0); break;         // chunk
        case 12: ink = piece(vec3(0.75, 0.03, 0.62), vec4(0.8, 0, 0.6, 0.66), 0.22); break;             // rag
        case 13: ink = cog(); break;                                                                    // cog
        default: ink = glint(p, r);                                                                     // glint
    }
    if (ink <= 0.0) discard;
    oColor = vAt.z > 7.5 || vAt.z > 2.5 && vAt.z < 3.5 ? vec4(vColor.rgb * ink, vColor.a) : vColor * ink;
}
