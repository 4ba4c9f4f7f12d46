// Stains, cracks and soft shadows multiply what is lit already.
in vec4 vNormal, vTangent, vTint;
flat in vec3 vLayerGlow;
uniform sampler2DArray uColors;
out vec4 oColor;

void main() {
    vec2 at = vec2(vTangent.w, vTint.w);
    oColor = vec4(mix(vec3(1), texture(uColors, vec3(at, vLayerGlow.x)).rgb, vTint.rgb), 1);
}
