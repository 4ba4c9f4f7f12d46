/// Repeats a piece (corner and size) of a texture, without a seam and without its neighbours.
vec4 repeated(sampler2D source, vec4 piece, vec2 at) {
    vec2 edge = 0.5 / (vec2(textureSize(source, 0)) * abs(piece.zw));
    vec2 place = piece.xy + clamp(fract(at), edge, 1.0 - edge) * piece.zw;
    return textureGrad(source, place, dFdx(at) * piece.zw, dFdy(at) * piece.zw);
}
