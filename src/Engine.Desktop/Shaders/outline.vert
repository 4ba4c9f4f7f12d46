// The far side of a figure, a pixel larger: of that one sees a line around it, never broken, so that nobody is quite lost in the dark.
out float vClear;
void main() {
    vec3 world = hold(place(vec4(aPosition, 1))), n = normalize(place(vec4(aNormal.xyz, 0)));
    vClear = aColor.rgb == vec3(0) ? 0.0 : clearness(world);                     // a hole in the floor has no outline
    world += n * (1.3 * uForward.w * dot(world - uCamera.xyz, uForward.xyz));
    gl_Position = uViewProjection * vec4(world, 1);
}
