// Without a graphics card no branch saves anything, and a loop that tests before its body runs it once more than it seems: so
// these test behind it.
// Lamps reach a point through a grid around the camera: one fetch gives the list of up to 16 lamps of its cell.
uniform usampler2D uLampGrid;
uniform sampler3D uAir;                      // the lamps' light in the air of each cell
uniform sampler2DShadow uLampShadows;        // one map of 64 x 64 distances for each lamp
uniform sampler2DShadow uSpotShadows;

/// The maps unfold an octahedron, with "down" in the middle.
float lampShadow(uint id, vec3 ray, float depth) {
    vec3 n = ray / (abs(ray.x) + abs(ray.y) + abs(ray.z));
    vec2 e = n.y > 0.0 ? (1.0 - abs(n.zx)) * vec2(n.x < 0.0 ? -1.0 : 1.0, n.z < 0.0 ? -1.0 : 1.0) : n.xz;
    vec2 tile = vec2(id & 15u, id >> 4u) * 64.0;
    return texture(uLampShadows, vec3((tile + 32.0 + e * 31.5) / 1024.0, depth));
}

/// Light of a spot at p, without the surface's angle. lift: how far in front of the shadow map's surface p is taken.
vec3 beam(int i, vec3 p, float lift) {
    vec4 place = uSpots[i].place, axis = uSpots[i].axis;
    vec3 l = p - place.xyz;
    float d = length(l), across = dot(l, axis.xyz) / d;
    if (across < axis.w || d > place.w) return vec3(0);
    float angle = (1.0 - across) / (1.0 - axis.w);                        // 0 in the middle, 1 at the rim
    float ring = ramp(0.14, 0.0, abs(angle - 0.6));
    float shape = ramp(1.0, uSpots[i].color.a, angle) * (0.3 + 1.2 * exp(-7.0 * angle) + 0.16 * ring);
    // Dimmer close by than nature would have it: what one holds up to the light must not burn out.
    float power = shape * (1.0 - d / place.w) * (0.3 + 0.15 * min(d, 6.0)) / (1.0 + 0.04 * d * d);
    int tile = uSpots[i].shadow.x;
    if (tile >= 0) {
        vec4 s = uSpots[i].matrix * vec4(p, 1.0);
        vec3 at = s.xyz / s.w * 0.5 + 0.5;
        // Three columns and two rows, as SpotPass lays them out.
        vec2 corner = tile > 2 ? vec2(tile - 3, 1) : vec2(tile, 0);
        power *= texture(uSpotShadows, vec3((at.xy + corner) / vec2(3, 2), at.z - lift));
    }
    return uSpots[i].color.rgb * power;
}

/// Which spot is the last that can light anything here in the picture. The first is always asked, since its loop can't be skipped.
int lastSpot(vec2 at) {
    int last = 0;
    for (int i = 1; i < 6; i++)
        if (all(lessThan(abs(at - uSpots[i].seen.xy), uSpots[i].seen.zw))) last = i;
    return last;
}

float highlight(vec3 n, vec3 l, vec3 v, float gloss) {
    return gloss * exp2((dot(n, normalize(l + v)) - 1.0) * (9.0 + 72.0 * gloss));
}

void addLamp(uint id, vec3 p, vec3 n, vec3 v, float gloss, inout vec3 diffuse, inout vec3 shine) {
    vec4 place = uLamps[id].place;
    vec3 color = uLamps[id].color.rgb, l = place.xyz - p;
    float d2 = dot(l, l), reach = d2 * place.w * place.w;
    if (reach >= 1.0) return;
    float d = sqrt(d2);
    l /= d;
    float facing = dot(n, l) * 0.85 + 0.15, fade = 1.0 - reach;
    if (facing <= 0.0) return;
    float power = fade * fade / (d2 + 2.5) * lampShadow(id, n * 0.12 - l * d, d * place.w * 0.98 - 0.02);
    diffuse += color * (power * facing);
    shine += color * (power * highlight(n, l, v, gloss));
}

vec3 airLight(vec3 p) {
    return texture(uAir, vec3((p.xz - uGrid.xy) * (uGrid.z / 64.0), (p.y - uStorey.x) * uStorey.y)).rgb;
}
uvec4 lampsNear(vec3 p) { return texelFetch(uLampGrid, ivec2((p.xz - uGrid.xy) * uGrid.z), 0); }

/// What reaches something small in the air. from: where most of it comes from, as long as it is strong.
vec3 lightAround(vec3 p, out vec3 from) {
    vec3 sum = uAmbient.rgb + airLight(p) * 0.3;
    from = vec3(0, 0.05, 0);
    uvec4 list = lampsNear(p);
    for (int i = 0; i < 16; i++) {
        uint id = list.x & 255u;
        if (id == 255u) break;
        vec3 l = uLamps[id].place.xyz - p;
        float d2 = dot(l, l), fade = max(1.0 - d2 * uLamps[id].place.w * uLamps[id].place.w, 0.0), d = sqrt(d2);
        vec3 light = uLamps[id].color.rgb * (fade * fade / (d2 + 2.5) * lampShadow(id, -l, d * uLamps[id].place.w * 0.98 - 0.02));
        sum += light;
        from += l / (d + 0.01) * dot(light, vec3(0.33));
        list.x >>= 8u;
        if ((i & 3) == 3) list = uvec4(list.yzw, 0xffffffffu);
    }
    for (int i = 0; i < uCounts.x; i++) {
        vec3 light = beam(i, p, 0.0);
        sum += light;
        from += normalize(uSpots[i].place.xyz - p) * dot(light, vec3(0.33));
    }
    return sum;
}

/// The light that a surface sends to the camera, before fog. open: 1 in the open, 0 deep in a corner.
vec3 shade(vec3 p, vec3 n, vec3 albedo, float gloss, float open) {
    vec3 v = normalize(uCamera.xyz - p), shine = vec3(0);
    vec3 diffuse = uAmbient.rgb * (0.7 + 0.3 * n.y) + airLight(p + n * 0.6) * 0.2;
    uvec4 list = lampsNear(p + n * 0.05);
    int i = 0;
    do {
        addLamp(list.x & 255u, p, n, v, gloss, diffuse, shine);
        list.x >>= 8u;
        if ((i & 3) == 3) list = uvec4(list.yzw, 0xffffffffu);
    } while (++i < 16 && (list.x & 255u) != 255u);
    i = 0;
    do {                                     // what walls throw back of a beam reaches all around its lamp
        vec3 l = uSpots[i].place.xyz - p;
        float d2 = dot(l, l);
        diffuse += uSpots[i].color.rgb * (max(dot(n, l), 0.0) * inversesqrt(d2) * 0.03 / (1.0 + d2));
    } while (++i < uCounts.x);
    diffuse *= open;
    vec3 to = p - uCamera.xyz;
    vec2 at = vec2(dot(to, uRight.xyz) / dot(uRight.xyz, uRight.xyz), dot(to, uUp.xyz) / dot(uUp.xyz, uUp.xyz)) / dot(to, uForward.xyz);
    int last = lastSpot(at);
    i = 0;
    do {
        vec3 l = normalize(uSpots[i].place.xyz - p);
        float facing = dot(n, l);
        if (facing > 0.0) {
            vec3 light = beam(i, p + n * 0.03, 0.0004);
            diffuse += light * (facing * (0.5 + 0.5 * open));
            shine += light * highlight(n, l, v, gloss);
        }
    } while (++i <= last);
    return albedo * diffuse + shine * 0.35;
}

vec3 fogged(vec3 color, vec3 p) { return mix(uFog.rgb, color, clearness(p)); }
