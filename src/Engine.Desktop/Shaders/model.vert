layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec2 aUv;
layout(location = 2) in vec4 aNormal;        // xyz, and how much glossier than painted
layout(location = 3) in vec4 aTint;          // rgb and layer, 0 to 255
layout(location = 4) in vec4 aGlow;          // glow and the lamp that it follows; how thin it is; layer of the grain
layout(location = 5) in vec4 aX;             // where the instance stands
layout(location = 6) in vec4 aY;
layout(location = 7) in vec4 aZ;
layout(location = 8) in vec4 aInstanceTint;  // rgb, and its own glow; below 0 it hides what glows
layout(location = 9) in vec4 aFirstLamps;
layout(location = 10) in vec4 aLastLamps;

// Few outputs: without a graphics card, each costs time for each triangle.
out vec4 vNormal;                            // xyz and gloss; from -2 to -1 how much of a pixel it fills
out vec4 vTangent;                           // xyz and u
out vec4 vTint;                              // rgb and v
flat out vec3 vLayerGlow;                    // layer, glow, layer of the grain
uniform int uClothLayer;                     // what swings in a draught; 0 where nothing does
#ifdef WORLD_PLACE
out vec3 vWorld;
#endif

void main() {
    vec4 p = vec4(aPosition, 1);
    vec3 world = vec3(dot(aX, p), dot(aY, p), dot(aZ, p));
    if (uGustStrength.x > 0.0 && int(aTint.a) == uClothLayer && uClothLayer > 0) {
        vec3 way = world - uGust.xyz;
        float far = length(way), since = max(uGust.w - far, 0.0), hangs = clamp(1.2 - way.y * 0.4, 0.0, 1.0);
        world.xz += way.xz / (far + 0.01) * (hangs * uGustStrength.x * 0.5 * sin(since * 0.9) * exp(since * -0.16) / (1.0 + far * 0.2));
    }
    vec3 n = aNormal.xyz, t = abs(n.y) > 0.7 ? vec3(1, 0, 0) : vec3(n.z, 0, -n.x);
    vNormal = vec4(dot(aX.xyz, n), dot(aY.xyz, n), dot(aZ.xyz, n), aNormal.w);
    if (aGlow.z > 0.0) {                     // nothing is thinner than a pixel, or it would break into dashes
        float wide = fract(aGlow.z / 128.0) * 0.256, pixel = dot(world - uCamera.xyz, uForward.xyz) * uForward.w;
        vec3 v = normalize(uCamera.xyz - world);
        if (aGlow.z < 128.0) {               // a string or a rod gets wider, but paler, and is lit as if it were flat
            float even = clamp(2.0 - wide / pixel, 0.0, 1.0);
            world += vNormal.xyz * max((pixel - wide) * 0.5, 0.0);
            vNormal = vec4(mix(vNormal.xyz, v, even), wide < pixel ? sqrt(wide / pixel) - 2.0 : max(vNormal.w - even, -1.0));
        } else                               // the side of a board or ledge is lit like what lies beside it, and has no highlight
            vNormal = mix(vNormal, vec4(v, -1.0), clamp(2.0 - wide * abs(dot(vNormal.xyz, v)) / pixel, 0.0, 1.0));
    }
    gl_Position = uViewProjection * vec4(world, 1);
#ifdef WORLD_PLACE
    vWorld = world;
#endif
    vTangent = vec4(dot(aX.xyz, t), dot(aY.xyz, t), dot(aZ.xyz, t), aUv.x * 0.5);
    vTint = vec4(aTint.rgb * aInstanceTint.rgb / 255.0, aUv.y * 0.5);
    int lamp = int(aGlow.y);
    float level = lamp > 7 ? 1.0 : lamp < 4 ? aFirstLamps[lamp] : aLastLamps[lamp - 4];
    float glow = aInstanceTint.a < 0.0 ? 0.0 : aGlow.x / 255.0 * level + aInstanceTint.a;
    vLayerGlow = vec3(aTint.a, glow, aGlow.w);
}
