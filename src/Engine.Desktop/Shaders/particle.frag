in vec3 vAt;
in vec4 vColor;
out vec4 oColor;
void main() {
    vec2 p = vAt.xy;
    float r = length(p), ink;
    switch (int(vAt.z + 0.5)) {                  // between the corners it isn't quite whole
        case 1: ink = pow(max(1.0 - r, 0.0), 0.5) * ramp(1.0, 0.6, r); break;                           // spark
        case 2: ink = ramp(1.0, 0.1, r + 0.16 * sin(p.x * 7.0) * sin(p.y * 6.0 + 1.0)) * 0.7; break;    // smoke
        case 3: ink = step(abs(p.x) * 1.7 + abs(p.y + 0.3 * p.x), 0.9); break;                          // shard
        case 4: ink = ramp(0.2, 0.0, abs(r - 0.78)); break;                                             // ring
        case 5: ink = step(length(vec2(p.x * 1.7, p.y)), 0.95); break;                                  // drop
        case 6: ink = step(r, 0.35 + 0.6 * pow(abs(cos(atan(p.y, p.x) * 3.0)), 6.0)); break;            // flake
        case 7: ink = ramp(0.12, 0.0, abs(p.x * p.y)) * ramp(1.0, 0.2, r); break;                       // star
        case 8: ink = step(max(abs(p.x) * 1.4, abs(p.y)), 0.85); break;                                 // paper
        case 9: ink = step(abs(r - 0.95), 0.02); break;                                                 // hoop
        default: ink = (1.0 - r) * (1.0 - r) * step(r, 1.0);                                            // soft
    }
    if (ink <= 0.0) discard;
    oColor = vColor * ink;
}
