// Multiplies what is lit already. Only what lies in the side itself takes it, so nobody who walks by is stained.
flat in vec4 vFrom, vSide, vColor;
flat in vec3 vAcross;
uniform sampler2D uDepth;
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

void main() {
    vec2 uv = gl_FragCoord.xy / vec2(textureSize(uDepth, 0));
    vec3 p = uCamera.xyz + pixelRay(uv) * distanceAt(texelFetch(uDepth, ivec2(gl_FragCoord.xy), 0).r) - vFrom.xyz;
    if (abs(dot(p, vSide.xyz) + vSide.w) > 0.1) discard;
    vec2 on = vec2(dot(p, vAcross), dot(p, cross(vSide.xyz, vAcross)));
    float far = length(on) * inversesqrt(max(vFrom.w * vFrom.w - vSide.w * vSide.w, 0.01));
    float angle = atan(on.y, on.x), own = vFrom.x + vFrom.z;
    if (far >= 1.0) discard;

    // Long rays, torn edges, and drops beyond them; in flat tones, as painted.
    float ray = sin(angle * 3.0 + own) + sin(angle * 8.0 + own * 2.0) + sin(angle * 17.0 + own * 3.0) * 0.7;
    float dark = 1.0 - far * (1.15 - ray * 0.17) + (noise(on * 7.0 + own) - 0.5) * 0.3 + (noise(on * 23.0) - 0.5) * 0.25;
    float amount = dark > 0.5 ? 1.0 : dark > 0.27 ? 0.8 : dark > 0.08 ? 0.5 : noise(on * 15.0 + own) > 0.8 ? 0.6 : 0.0;
    oColor = vec4(mix(vec3(1), vColor.rgb, amount * (1.0 - 0.4 * vSide.w / vFrom.w)), 1);
}
