uniform int uSpot;
// The caster is the coarse mesh, made thinner so that it does not shade the fine one that it stands for.
void main() { gl_Position = uSpots[uSpot].matrix * vec4(hold(place(vec4(aPosition - aNormal.xyz * 0.022, 1))), 1); }
