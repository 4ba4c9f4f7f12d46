// A figure's skin: two bones for each corner.
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec4 aNormal;
layout(location = 2) in vec4 aColor;         // rgb (gamma 2) and glow, 0 to 1
layout(location = 3) in vec4 aMaterial;      // texture layer (times 255), gloss, share of the tint, openness
layout(location = 4) in vec4 aBones;         // two bones, weight of the second, wear; 0 to 255
layout(std140) uniform Bones {
    vec4 uTint;                              // rgb, and its own glow; below 0 it hides what glows
    vec4 uCover;                             // the colour that covers the skin, and how far
    vec4 uRows[192];                         // three for each bone
};

vec3 place(vec4 p) {
    int a = int(aBones.x) * 3, b = int(aBones.y) * 3;
    float w = aBones.z / 255.0;
    return vec3(
        dot(mix(uRows[a], uRows[b], w), p), dot(mix(uRows[a + 1], uRows[b + 1], w), p),
        dot(mix(uRows[a + 2], uRows[b + 2], w), p));
}
