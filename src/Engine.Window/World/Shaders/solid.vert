layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexTexCoord;
layout(location = 2) in vec3 vertexNormal;
layout(location = 3) in vec4 vertexColor;
layout(location = 6) in vec4 vertexBones;
layout(location = 7) in vec4 vertexWeights;

uniform mat4 toClip;
uniform mat4 toWorld;
uniform vec4 textureArea;       // offset, scale
uniform float swell;            // metres along the normal
#ifdef SKINNED
uniform vec4 bones[216];        // three rows for each
uniform int influences;         // bones that pull at one point
#endif
#ifdef SWAYING
uniform float time;
#endif

#ifdef LIT_BY_POINT
#include light.glsl
uniform float emission;
out vec3 light;                 // on the side that the normal points to
out vec3 lightBehind;
out float haze;

vec3 lightOn(vec3 at, vec3 n)
{
    float facing = dot(n, -sunWay);
#ifdef GROUND
    float sun = max(facing, 0.0);
#else
    float sun = smoothstep(-0.1, 0.9, facing);
#endif
    return mix(ambientGround, ambientSky, n.y * 0.5 + 0.5) + sunColor * sun + lampLight(at, n) + emission;
}
#endif

out vec3 place;
out vec3 normal;
out vec2 uv;
out vec4 tint;

void main()
{
    vec4 at = vec4(vertexPosition + vertexNormal * swell, 1.0);
    vec3 side = vertexNormal;
#ifdef SKINNED
    vec4 x = vec4(0.0), y = vec4(0.0), z = vec4(0.0);
    for (int i = 0; i < influences; i++)
    {
        int bone = int(vertexBones[i]) * 3;
        x += bones[bone] * vertexWeights[i];
        y += bones[bone + 1] * vertexWeights[i];
        z += bones[bone + 2] * vertexWeights[i];
    }
    at = vec4(dot(x, at), dot(y, at), dot(z, at), 1.0);
    side = vec3(dot(x.xyz, side), dot(y.xyz, side), dot(z.xyz, side));
#endif
    vec4 world = toWorld * at;
#ifdef SWAYING
    // Opacity below 1 marks leaves and cloth: the less of it, the further they swing. The class Wind knows the 0.35 metres too.
    float loose = 1.0 - vertexColor.a;
    world.xz += loose * 0.35 * vec2(sin(time * 1.7 + world.x * 0.6 + world.z * 0.3), cos(time * 1.3 + world.z * 0.7));
#endif
    place = world.xyz;
    normal = mat3(toWorld) * side;
    uv = vertexTexCoord * textureArea.zw + textureArea.xy;
    tint = vertexColor;
    gl_Position = toClip * world;
#ifdef LIT_BY_POINT
    vec3 n = normalize(normal);
    light = lightOn(place, n);
    lightBehind = n.y < 0.99 ? lightOn(place, -n) : light;
    haze = hazeAt(place);
#endif
}
