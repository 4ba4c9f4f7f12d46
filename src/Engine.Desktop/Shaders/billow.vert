// A ball of fire, foam or smoke, as if it was made of wool: a square towards the camera, with a depth for each pixel.
layout(location = 0) in vec4 aPlace;         // xyz and radius
layout(location = 1) in vec4 aColor;         // rgb, and what is left of it
layout(location = 2) in vec4 aKind;          // unused, how far it has rolled, how it lies, 2 = shines by itself
out vec2 vAt;                                // from -1 to 1
flat out mat3 vOwn;                          // the square's sides and the way to the camera, as the ball sees them
flat out vec4 vDepth;                        // how far each of them leads away from the camera; the middle's distance
flat out vec3 vSun, vColor, vFog;
flat out vec4 vState;                        // what is left, a number of its own, 1 = fire and 2 = smoke, how fine its wool is
flat out float vPale;                        // 1 = foam and steam, through which light comes

void main() {
    float left = clamp(aColor.a * apart(aPlace.xyz, aPlace.w), 0.0, 1.0), radius = aPlace.w;
    vec3 toCamera = normalize(uCamera.xyz - aPlace.xyz), right = normalize(cross(uUp.xyz, toCamera)), up = cross(toCamera, right);
    vec4 turn = vec4(sin(aKind.yz * vec2(0.2, 1)), cos(aKind.yz * vec2(0.2, 1)));
    mat3 own = mat3(turn.z, turn.x * turn.y, turn.x * turn.w, 0, turn.w, -turn.y, -turn.x, turn.z * turn.y, turn.z * turn.w);
    vAt = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
    vOwn = own * mat3(right, up, toCamera);
    vDepth = vec4(vec3(dot(right, uForward.xyz), dot(up, uForward.xyz), dot(toCamera, uForward.xyz)) * radius,
                  dot(aPlace.xyz - uCamera.xyz, uForward.xyz));
    float grain = exp2(floor(log2(6.0 * radius / distance(aPlace.xyz, uCamera.xyz) + 0.25)));   // from near they would be tiles
    vState = vec4(left, aKind.z, aKind.w > 1.5 ? 1.0 : aColor.a < 1.0 ? 2.0 : 0.0, max(grain, 1.0));
    float clear = clearness(aPlace.xyz);
    vFog = uFog.rgb * (1.0 - clear);
    vColor = aColor.rgb * clear;
    vPale = smoothstep(0.5, 0.75, min(aColor.r, min(aColor.g, aColor.b)));
    vSun = vec3(0, 1, 0);
    if (aKind.w < 1.5) {
        vec3 light = lightAround(aPlace.xyz, vSun);
        vColor *= light / max(max(light.r, max(light.g, light.b)) * 0.7, 1.0);   // smoke stays dark in a flashlight, too
    }
    vSun = own * normalize(normalize(vSun) + vec3(0, 0.8, 0) + toCamera * 0.6);
    gl_Position = uViewProjection * vec4(aPlace.xyz + (right * vAt.x + up * vAt.y) * radius, 1);
    if (left <= 0.0) gl_Position = vec4(2, 2, 2, 1);
}
