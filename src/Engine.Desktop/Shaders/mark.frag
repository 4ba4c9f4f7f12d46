// Stains, cracks and soft shadows multiply what is lit already.
in vec4 vNormal, vTangent, vTint;
flat in vec2 vLayerGlow;
uniform sampler2DArray uColors;
uniform sampler2DArray uGrain;
out vec4 oColor;

void main() {
    vec2 at = vec2(vTangent.w, vTint.w);
    at += (texture(uGrain, vec3(at * 6.0, 0)).xy - 0.5) * 0.012;          // from near, edges fray
    oColor = vec4(mix(vec3(1), texture(uColors, vec3(at, vLayerGlow.x)).rgb, vTint.rgb), 1);
}
