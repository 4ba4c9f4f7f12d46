#version 330 core
// Comes first in every shader. The blocks mirror ViewData and GpuLamp.
struct Spot {
    mat4 matrix;
    vec4 place;          // xyz and range
    vec4 axis;           // xyz and cosine of the outer angle
    vec4 color;          // rgb, and the part of the cone that is fully lit
    vec4 seen;           // middle and half size of the part of the picture in which it can light anything, from -1 to 1
    ivec4 shadow;        // the tile of the shadow map; -1 for none
};
layout(std140) uniform View {
    mat4 uViewProjection;
    vec4 uCamera;        // xyz, time in seconds
    vec4 uForward;       // the ray through a pixel is forward + x * right + y * up, with x and y from -1 to 1; size of a pixel
    vec4 uRight, uUp;
    vec4 uDepthRange;    // distance along forward = 1 / (x - y * depth)
    vec4 uFog;           // rgb
    vec4 uFogRange;      // share of fog = x * distance - y
    vec4 uAmbient;       // rgb, brightness of lit air
    vec4 uGrid;          // x and z of the lamp grid's corner, 1 / cell
    vec4 uStorey;        // y of the lowest air, 1 / height
    vec4 uBackground;
    vec4 uGust;          // xyz where a wave of air began, and how far it has come
    vec4 uGustStrength;  // x
    ivec4 uCounts;       // spots; 1 for a camera that draws over the picture of another
    Spot uSpots[6];
};
struct Lamp { vec4 place, color; };          // xyz and 1 / radius; rgb
layout(std140) uniform Lamps { Lamp uLamps[256]; };

vec3 pixelRay(vec2 uv) { return uForward.xyz + uRight.xyz * (uv.x * 2.0 - 1.0) + uUp.xyz * (uv.y * 2.0 - 1.0); }
float distanceAt(float depth) { return 1.0 / (uDepthRange.x - uDepthRange.y * depth); }
float clearness(vec3 p) { return 1.0 - clamp(distance(p, uCamera.xyz) * uFogRange.x - uFogRange.y, 0.0, 1.0); }

/// How much is left of what flies before the eyes: within half a metre nothing.
float apart(vec3 p, float radius) { return smoothstep(0.5, 1.1, distance(p, uCamera.xyz) - radius); }

/// Evenly spread noise: neighbouring pixels get very different values.
float dither(vec2 pixel) { return fract(52.9829189 * fract(dot(pixel, vec2(0.06711056, 0.00583715)))); }

/// A smooth step that may also fall.
float ramp(float from, float to, float x) {
    x = clamp((x - from) / (to - from), 0.0, 1.0);
    return x * x * (3.0 - 2.0 * x);
}

/// How much of a surface a cover takes, and how much it lets it glow. It is strongest on the edges, until it is full.
vec2 covered(float amount, float rim) {
    float share = amount * mix(rim * rim, 1.0, amount);
    return vec2(share, amount * 0.1 + share * 0.3);
}
