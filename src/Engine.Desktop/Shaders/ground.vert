// A soft dark spot under a figure, multiplied into the floor's colour.
uniform vec4 uGround;                        // xyz and radius
out vec2 vUv;
void main() {
    vUv = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    gl_Position = uViewProjection * vec4(uGround.xyz + vec3(vUv.x, 0.012, vUv.y) * uGround.w, 1);
}
