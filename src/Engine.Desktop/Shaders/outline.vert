// The far side of a figure, a pixel larger: of that one sees a line around it, never broken, so that nobody is quite lost in the dark.
// Where the figure itself isn't drawn, its edges are all that is left, in its own colour.
out vec2 vClear;                             // and how far the skin turns away
out vec3 vDye;
void main() {
    vec3 world = hold(place(vec4(aPosition, 1))), n = normalize(place(vec4(aNormal.xyz, 0)));
    vClear.x = aColor.rgb == vec3(0) ? 0.0 : clearness(world);                   // a hole in the floor has no outline
    vClear.x *= smoothstep(0.5, 1.0, distance(world, uCamera.xyz));              // who stands within him sees no tangle of lines
    vDye = sqrt(uTint.rgb / max(max(uTint.r, uTint.g), max(uTint.b, 0.001)));
    vClear.y = 1.0 - abs(dot(n, normalize(uCamera.xyz - world)));
    world += n * (1.3 * uForward.w * dot(world - uCamera.xyz, uForward.xyz));
    gl_Position = uViewProjection * vec4(world, 1);
}
