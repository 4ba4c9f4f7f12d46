// Makes one pixel of its four points. Their colours are mixed, so that what covers only some of them becomes paler. So is the way
// that they face, or the side of a ledge would be black in each pixel whose nearest point it has, and the ledge a row of dashes.
// What lies behind has no say in that: a string before a dark room would be lost in the light of its wall.
uniform sampler2DMS uAlbedo, uNormal, uDepth;
layout(location = 0) out vec4 oAlbedo;
layout(location = 1) out vec4 oNormal;

void main() {
    ivec2 at = ivec2(gl_FragCoord.xy);
    vec4 normals[4], albedo = vec4(0), normal = vec4(0), depths = vec4(1);
    float covered = 0.0, near = 0.0;
    for (int i = 0; i < 4; i++) {
        normals[i] = texelFetch(uNormal, at, i);
        if (normals[i].xyz == vec3(0)) continue;                          // nothing was drawn there
        depths[i] = texelFetch(uDepth, at, i).r;
        albedo += texelFetch(uAlbedo, at, i);
        covered++;
    }
    float nearest = min(min(depths.x, depths.y), min(depths.z, depths.w));
    vec4 closeness = (uDepthRange.x - uDepthRange.y * depths) / (uDepthRange.x - uDepthRange.y * nearest);
    for (int i = 0; i < 4; i++) {
        if (closeness[i] < 0.94) continue;
        normal += normals[i];
        near++;
    }
    oAlbedo = albedo / max(covered, 1.0);
    oNormal = normal / near;
    gl_FragDepth = covered < 2.0 ? 1.0 : nearest;                         // before nothing at all, edges stay sharp
}
