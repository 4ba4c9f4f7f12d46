in vec2 vUv, vAt;
in vec4 vColor;
flat in vec4 vClip;
flat in vec2 vEdge;
#ifdef WORLD
in vec3 vLight;
#endif
uniform sampler2D uLetters, uPictures, uSource;
out vec4 oColor;                             // alpha multiplied in
void main() {
    if (any(lessThan(vAt, vClip.xy)) || any(greaterThan(vAt, vClip.zw))) discard;
    vec4 color;
    if (vEdge.x < -1.5) {                    // what a camera sees
        color = texture(uSource, vUv) * vec4(vColor.rgb * vColor.a, vColor.a);
    } else if (vEdge.x < 0.0) {
        color = texture(uPictures, vUv) * vec4(vColor.rgb * vColor.a, vColor.a);
    } else {
        float d = texture(uLetters, vUv).r, soft = max(vEdge.y, clamp(fwidth(d) * 0.6, 0.004, 0.25));
        float ink = ramp(vEdge.x - soft, vEdge.x + soft, d) * vColor.a;
        color = vec4(vColor.rgb * ink, ink);
    }
#ifdef WORLD
    vec3 plain = color.rgb / max(color.a, 0.001);
    color.rgb = plain * plain * vLight * color.a;       // the picture is still linear light here
#endif
    oColor = color;
}
