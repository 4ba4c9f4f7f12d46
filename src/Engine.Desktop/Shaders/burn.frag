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

void main() {
    ivec2 at = ivec2(gl_FragCoord.xy);
    vec2 uv = gl_FragCoord.xy / vec2(textureSize(uDepth, 0));
    vec3 p = uCamera.xyz + pixelRay(uv) * distanceAt(texelFetch(uDepth, at, 0).r) - vFrom.xyz;
    if (abs(dot(p, vSide.xyz) + vSide.w) > 0.05) discard;
    vec2 flatly = vec2(dot(p, vAcross), dot(p, cross(vSide.xyz, vAcross)));
    float far = length(p) / vFrom.w, turn = atan(flatly.y, flatly.x) * 5.0929958;          // 32 rays
    float ray = mix(chance(vec2(floor(turn) + 40.0, vFrom.x)), chance(vec2(mod(floor(turn) + 17.0, 32.0) + 24.0, vFrom.x)), smoothstep(0.2, 0.8, fract(turn)));
    vec2 cell = floor(flatly * 16.0);
    float fleck = chance(cell + floor(vFrom.xz * 9.0)), amount = 1.0 - far * (0.75 + 0.7 * ray);
    amount = amount > 0.62 ? 1.0 : amount > 0.42 ? 0.8 : amount > 0.22 ? 0.5 : amount > 0.02 && fleck > 0.55 ? 0.4 : fleck > 0.96 - 0.1 * (1.0 - far) && far < 1.0 ? 0.6 : 0.0;
    oColor = vec4(mix(vec3(1), vColor.rgb, amount * vColor.a), 1);
}
