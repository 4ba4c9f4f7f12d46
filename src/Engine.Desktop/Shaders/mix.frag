// The colours of a pixel's points are mixed, so that what covers only some of them becomes paler. All else is that of the
// nearest one: a string before a dark room would be lost in the light of its wall.
uniform sampler2DMS uAlbedo, uNormal, uDepth;
layout(location = 0) out vec4 oAlbedo;
layout(location = 1) out vec4 oNormal;

void main() {
    ivec2 at = ivec2(gl_FragCoord.xy);
    vec4 albedo = vec4(0);
    float nearest = 1.0, covered = 0.0;
    int first = 0;
    for (int i = 0; i < 4; i++) {
        float depth = texelFetch(uDepth, at, i).r;
        if (depth == 1.0) continue;
        albedo += texelFetch(uAlbedo, at, i);
        covered++;
        if (depth < nearest) first = i;
        nearest = min(nearest, depth);
    }
    oAlbedo = albedo / max(covered, 1.0);
    oNormal = texelFetch(uNormal, at, first);
    gl_FragDepth = covered < 2.0 ? 1.0 : nearest;                         // before nothing at all, edges stay sharp
}
