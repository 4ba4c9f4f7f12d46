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
    float far = length(p) / vFrom.w, turn = atan(flatly.y, flatly.x) * 5.0929958, first = floor(turn); // 32 rays
    float here = chance(vec2(first + 40.0, vFrom.x)), next = chance(vec2(mod(first + 17.0, 32.0) + 24.0, vFrom.x));
    float ray = mix(here, next, smoothstep(0.2, 0.8, turn - first));
    float dark = 1.0 - far * (0.75 + 0.7 * ray), fleck = chance(floor(flatly * 16.0) + floor(vFrom.xz * 9.0));
    float amount = dark > 0.62 ? 1.0 : dark > 0.42 ? 0.8 : dark > 0.22 ? 0.5 : 0.0;
    if (amount == 0.0 && far < 1.0 && fleck > (dark > 0.02 ? 0.55 : 0.97)) amount = 0.4;   // its rim is spattered
    oColor = vec4(mix(vec3(1), vColor.rgb, amount * vColor.a), 1);
}
