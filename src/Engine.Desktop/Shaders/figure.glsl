// A figure's skin: two bones for each corner.
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec4 aNormal;
layout(location = 2) in vec4 aColor;         // rgb (gamma 2) and glow, 0 to 1
layout(location = 3) in vec4 aMaterial;      // texture layer (times 255), gloss, share of the tint, openness
layout(location = 4) in vec4 aBones;         // two bones, weight of the second, wear; 0 to 255
layout(std140) uniform Bones {
    vec4 uTint;                              // rgb, and its own glow; below 0 it hides what glows
    vec4 uCover;                             // the colour that covers the skin, and how far
    vec4 uToBoard[3];                        // a board that hides what is behind it, all 0 for none; see HidingBoard.Hold
    vec4 uFrom;
    vec4 uRows[192];                         // three for each bone
};

vec3 onBoard(vec3 p) {
    vec4 full = vec4(p, 1);
    return vec3(dot(uToBoard[0], full), dot(uToBoard[1], full), dot(uToBoard[2], full));
}

vec3 hold(vec3 p) {
    vec3 from = onBoard(uFrom.xyz), to = onBoard(p);
    if (from.z * to.z >= 0.0) return p;
    float share = from.z / (from.z - to.z);
    vec2 met = abs(mix(from.xy, to.xy, share));
    return max(met.x, met.y) < 1.0 ? mix(uFrom.xyz, p, share) : p;
}

vec3 place(vec4 p) {
    int a = int(aBones.x) * 3, b = int(aBones.y) * 3;
    float w = aBones.z / 255.0;
    return vec3(
        dot(mix(uRows[a], uRows[b], w), p), dot(mix(uRows[a + 1], uRows[b + 1], w), p),
        dot(mix(uRows[a + 2], uRows[b + 2], w), p));
}
