// A fifth of the size: what glows too brightly, plus the light of lamps and spots on the dust in the air.
in vec2 vUv;
uniform sampler2D uScene, uDepth;
out vec4 oColor;

void main() {
    vec3 bright = min(max(texture(uScene, vUv).rgb - 0.6, 0.0) * 0.6, 0.75), ray = pixelRay(vUv), lit = vec3(0);
    const int STEPS = 8;
    float near = distanceAt(0.0), at = dither(gl_FragCoord.xy);               // air that is cut away does not glow
    float end = min(distanceAt(textureLod(uDepth, vUv, 0.0).r) - near, 14.0);
    vec3 start = uCamera.xyz + ray * near;
    for (int i = 0; i < STEPS / 2; i++) {
        float t = (float(i) + at) / float(STEPS / 2);
        lit += airLight(start + ray * (end * t * t)) * (2.0 * t);      // steps grow with distance
    }
    int k = 0, last = lastSpot(vUv * 2.0 - 1.0);
    do
        for (int i = 0; i < STEPS; i++) {
            float t = (float(i) + at) / float(STEPS);
            lit += beam(k, start + ray * (end * t * t), 0.0) * (0.3 * t);
        }
    while (++k <= last);
    oColor = vec4(bright + lit * (2.0 * end / float(STEPS) * length(ray) * uAmbient.w), 1);
}
