// Small things: most face the camera, and pieces of something solid (look 8 and up) are seen through a square that does.
layout(location = 0) in vec4 aPlace;         // xyz and size
layout(location = 1) in vec4 aColor;
layout(location = 2) in vec4 aKind;          // look, turn, tilt; 0 = lit by what is around, 1 = lit and added, 2 = added as it is
out vec3 vAt;                                // xy from -1 to 1, look
out vec3 vFrom;                              // where the ray of a piece begins, in its own space; a place in the noise of smoke
flat out vec3 vRay, vSun;                    // where that ray goes, and from where most light comes
out vec4 vColor;                             // alpha multiplied in

void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    vec3 right = normalize(uRight.xyz), up = normalize(uUp.xyz), toCamera = uCamera.xyz - aPlace.xyz;
    float s = sin(aKind.y), c = cos(aKind.y), away = length(toCamera);
    vec2 turned = corner;
    vec3 light = vec3(1), sun = vec3(0, 1, 0);
    if (aKind.w < 0.5 && aKind.x != 2.0) {
        light = lightAround(aPlace.xyz, sun);
        light /= max(max(light.r, max(light.g, light.b)) * 0.6, 1.0);            // in a flashlight, too, green stays green
    } else if (aKind.w < 1.5) {
        light = uAmbient.rgb + airLight(aPlace.xyz);
        float caught = aKind.x == 2.0 ? 0.25 : 1.0;                              // thin smoke lets most of a beam through
        for (int i = 0; i < uCounts.x; i++) light += beam(i, aPlace.xyz, 0.0) * caught;
        if (aKind.w > 0.5) light /= max(max(light.r, max(light.g, light.b)), 1.0); // dust is never as bright as a spark
    }
    vFrom = vec3(corner * 1.7 + aKind.z * 9.0, 0);
    vRay = vSun = vec3(0);
    if (aKind.x > 7.5) {
        float st = sin(aKind.z), ct = cos(aKind.z);
        mat3 own = mat3(c, s * st, s * ct, 0, ct, -st, -s, c * st, c * ct);
        vFrom = own * (right * corner.x + up * corner.y);
        vRay = own * (toCamera / -away) + 1e-5;
        vSun = own * normalize(normalize(sun) + toCamera / away + vec3(0, 0.8, 0));
    } else if (aKind.x != 2.0 || aKind.w < 0.5)                                  // flames stand upright
        turned = vec2(corner.x * c - corner.y * s, corner.x * s + corner.y * c);
    vec3 p = aPlace.xyz + (right * turned.x + up * turned.y) * aPlace.w;
    float clear = clearness(aPlace.xyz);
    vAt = vec3(corner, aKind.x);
    vColor = vec4(mix(uFog.rgb, aColor.rgb * light, clear) * aColor.a, aColor.a);
    if (aKind.w > 0.5) vColor = vec4(aColor.rgb * light * (aColor.a * clear), 0);
    vColor *= apart(aPlace.xyz, aPlace.w);
    gl_Position = uViewProjection * vec4(p, 1);
    if (aKind.x > 7.5) {                                                         // what it lies on doesn't cut its square
        vec4 nearer = uViewProjection * vec4(p + toCamera * min(aPlace.w / away, 0.5), 1);
        gl_Position.z = nearer.z / nearer.w * gl_Position.w;
    }
}
