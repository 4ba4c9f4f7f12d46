// Lines and trails: a strip whose corners stand out to both sides, across the view.
layout(location = 0) in vec4 aPlace;         // xyz, and how far it stands out
layout(location = 1) in vec4 aAlong;         // direction, and the place along the band from 0 to 1
layout(location = 2) in vec4 aColor;
out vec3 vWorld;
out vec2 vUv;
out vec4 vColor;
void main() {
    vec3 across = cross(aAlong.xyz, uCamera.xyz - aPlace.xyz);
    float size = length(across);
    vWorld = aPlace.xyz + (size > 0.0 ? across / size : vec3(0)) * aPlace.w;
    vUv = vec2(aAlong.w, aPlace.w > 0.0 ? 1.0 : 0.0);
    vColor = aColor;
    gl_Position = uViewProjection * vec4(vWorld, 1);
}
