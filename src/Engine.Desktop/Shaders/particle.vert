// Small things that face the camera.
layout(location = 0) in vec4 aPlace;         // xyz and size
layout(location = 1) in vec4 aColor;
layout(location = 2) in vec4 aKind;          // shape, turn, 1 = lit by what is around, 1 = adds its colour
out vec3 vAt;                                // xy from -1 to 1, shape
out vec4 vColor;                             // alpha multiplied in
void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    float s = sin(aKind.y), c = cos(aKind.y);
    vec2 turned = vec2(corner.x * c - corner.y * s, corner.x * s + corner.y * c);
    vec3 p = aPlace.xyz + (normalize(uRight.xyz) * turned.x + normalize(uUp.xyz) * turned.y) * aPlace.w;
    vec3 light = vec3(1);
    if (aKind.z > 0.0) {
        light = uAmbient.rgb + airLight(aPlace.xyz);
        for (int i = 0; i < uCounts.x; i++) light += beam(i, aPlace.xyz, 0.0);
    }
    float clear = clearness(aPlace.xyz);
    vAt = vec3(corner, aKind.x);
    vColor = vec4(mix(uFog.rgb, aColor.rgb * light, clear) * aColor.a, aColor.a * (1.0 - aKind.w));
    if (aKind.w > 0.5) vColor.rgb = aColor.rgb * light * (aColor.a * clear);
    vColor *= clamp(distance(aPlace.xyz, uCamera.xyz) / (aPlace.w * 1.5 + 0.001) - 0.6, 0.0, 1.0); // a puff in the face would hide everything
    if (aKind.x == 5.0) vColor *= step(0.5, distance(p, uCamera.xyz)); // nor does a drop
    gl_Position = uViewProjection * vec4(p, 1);
}
