// The night, by the direction in which one looks.
in vec3 vWorld;
uniform vec4 uHaze;                          // rgb; 1 = firs on the horizon, 0 = mountains
uniform vec4 uNorthernLights, uMoon;
layout(location = 0) out vec4 oAlbedo;
layout(location = 1) out vec4 oNormal;       // none: it takes neither light nor fog

const vec3 TO_MOON = vec3(0.26, 0.5, -0.826);

float chance(vec3 cell) {
    cell = fract(cell * 0.1031);
    cell += dot(cell, cell.zyx + 31.32);
    return fract((cell.x + cell.y) * cell.z);
}

float zigzag(float x) { return abs(fract(x) * 2.0 - 1.0); }
float wave(float x) { return ramp(0.0, 1.0, zigzag(x)) * 2.0 - 1.0; }

/// A sharp hem, and rays that fade upward. around: 0 to 1 along the horizon; up: the height over the hem.
vec3 curtain(float around, float up, float time) {
    float rays = 0.6 + 0.22 * wave(around * 47.0 + wave(around * 9.0 + time * 2.0)) + 0.14 * wave(around * 113.0 - time * 9.0);
    float fade = max(1.0 - up / (0.2 + 0.3 * rays), 0.0);
    vec3 color = mix(uNorthernLights.grg * 0.7, uNorthernLights.rgb, fade);
    return color * (ramp(-0.03, 0.04, up) * fade * fade * rays * ramp(-1.2, 0.8, wave(around * 3.0 + time)));
}

/// The height of a row of firs, a number of them around the horizon.
float firs(float around, float count) {
    float at = around * count;
    return (1.0 - zigzag(at)) * (0.4 + 0.6 * chance(vec3(floor(at), count, 7)));
}

/// What lies beyond a fence: snow with drifts, which shines in any night, or dark grass.
vec3 land(vec3 to) {
    vec2 place = to.xz / max(-to.y, 0.05);                                               // in heights of the eye
    float drifts = wave(place.x * 0.21 + 0.35 * wave(place.y * 0.13)) + 0.6 * wave(place.y * 0.37 + 0.3 * wave(place.x * 0.29));
    return uHaze.rgb * mix(1.0 + 0.2 * drifts, 0.2 + 0.05 * drifts, uHaze.a);
}

vec3 sky(vec3 to) {
    float around = atan(to.x, to.z) / 6.2832 + 0.5, time = uCamera.w / 60.0, low = 1.0 - abs(to.y);
    vec3 color = uHaze.rgb * (0.16 + low * low * low);

    float star = max(chance(floor(to * 60.0)) - 0.95, 0.0) * 20.0;
    color += star * star * 0.6 * ramp(0.4, 0.1, length(fract(to * 60.0) - 0.5)) * ramp(0.1, 0.5, to.y);

    float hem = 0.3 + 0.07 * wave(around * 2.0 + time) + 0.03 * wave(around * 7.0 - time * 2.0);
    color += curtain(around, to.y - hem, time) + 0.6 * curtain(around + 0.17, to.y - 0.92 + hem * 1.5, -time);

    vec2 above = to.xz / (abs(to.y) + 0.3);
    float cloud = wave(above.y * 0.6 + 0.3 * wave(above.x * 0.35 + time)) + 0.5 * wave(above.y * 1.7 + 0.4 * wave(above.x * 0.9 - time));
    float off = distance(to, TO_MOON), halo = 0.0006 / (off * off + 0.006);
    float seas = 0.8 + 0.2 * wave(to.x * 13.0 + 0.4 * wave(to.y * 17.0));
    color += uMoon.rgb * (ramp(0.052, 0.046, off) * seas + halo + ramp(-0.2, 1.4, cloud) * (0.012 + halo));

    float hills = 0.03 + 0.1 * zigzag(around * 5.0) + 0.06 * zigzag(around * 13.0 + 0.3) + 0.018 * zigzag(around * 41.0);
    float boughs = 0.012 * fract(to.y * 55.0);
    float far = mix(hills + 0.03, 0.09 + hills * 0.3 + 0.09 * firs(around, 130.0), uHaze.a);
    float near = mix(0.13 - hills * 0.5, 0.04 + 0.26 * firs(around, 56.0) - boughs, uHaze.a);
    color = mix(color, uHaze.rgb * (0.5 - 0.9 * to.y), step(to.y, far));
    color = mix(color, uHaze.rgb * (0.1 + 0.25 * ramp(0.1, 0.0, abs(to.y))), step(to.y, near));
    return mix(color, land(to), ramp(0.01, -0.03, to.y));
}

void main() {
    vec3 to = vWorld - uCamera.xyz;
    float far = distanceAt(1.0), fade = ramp(far * 0.8, far, dot(to, uForward.xyz));     // before it is cut off
    oAlbedo = vec4(sqrt(mix(sky(normalize(to)), uBackground.rgb, fade)), 0);
    oNormal = vec4(0);
}
