layout(location = 0) in vec4 aCorner;        // xy, and the edge to the right
layout(location = 1) in vec2 aUp;
layout(location = 2) in vec4 aTexture;
layout(location = 3) in vec4 aClip;
layout(location = 4) in vec4 aTop;
layout(location = 5) in vec4 aBottom;
layout(location = 6) in vec2 aEdge;          // distance where ink begins, softness
uniform vec4 uOrigin, uAxisX, uAxisY;        // the canvas in clip space, or in the world
out vec2 vUv, vAt;
out vec4 vColor;
flat out vec4 vClip;
flat out vec2 vEdge;
#ifdef WORLD
uniform vec4 uShine;                         // 0 for paint, which takes the light of its surroundings
out vec3 vLight;
#endif
void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    vAt = aCorner.xy + aCorner.zw * corner.x + aUp * corner.y;
    vUv = mix(aTexture.xy, aTexture.zw, corner);
    vColor = mix(aBottom, aTop, corner.y);
    vClip = aClip;
    vEdge = aEdge;
    vec4 place = uOrigin + uAxisX * vAt.x + uAxisY * vAt.y;
#ifdef WORLD
    vLight = uShine.xyz;
    if (uShine.x == 0.0) {
        vLight = uAmbient.rgb + airLight(place.xyz) * 2.0;
        for (int i = 0; i < uCounts.x; i++) vLight += beam(i, place.xyz, 0.01);
    }
    vLight *= clearness(place.xyz);
    gl_Position = uViewProjection * vec4(place.xyz, 1);
#else
    gl_Position = place;
#endif
}
