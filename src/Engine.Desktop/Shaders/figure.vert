// Few outputs: without a graphics card, each costs time for each triangle.
out vec4 vNormal, vRest, vColor;             // world normal and gloss; place in the rest pose and wear; rgb and glow
flat out float vLayer;
#ifdef WORLD_PLACE
out vec3 vWorld;
#endif

void main() {
    vec3 world = hold(place(vec4(aPosition, 1))), n = normalize(place(vec4(aNormal.xyz, 0)));
    float rim = 1.0 - max(dot(n, normalize(uCamera.xyz - world)), 0.0);
    vec3 tint = mix(vec3(1), sqrt(uTint.rgb), aMaterial.z);
    vNormal = vec4(n, aMaterial.y);
    vRest = vec4(aPosition, aBones.w / 255.0);
    vec2 cover = covered(uCover.a, rim);
    vec3 color = mix(aColor.rgb * tint * sqrt(aMaterial.w), uCover.rgb, cover.x);
    float glow = uTint.a < 0.0 ? 0.0 : aColor.a + uTint.a;
    vColor = vec4(color, max(glow, cover.y));
    vLayer = aMaterial.x * 255.0;
    gl_Position = uViewProjection * vec4(world, 1);
#ifdef WORLD_PLACE
    vWorld = world;
#endif
}
