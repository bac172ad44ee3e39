#include light.glsl
in vec3 place;
in vec3 normal;
in vec2 uv;
in vec4 tint;

uniform sampler2D mainTexture;  // turf
uniform sampler2D pathTexture;  // trodden earth or stone, where the mesh's opacity is low
uniform vec4 color;
uniform float tiling;
uniform float growth;           // 1 where something grows
out vec4 result;

float soft(vec2 p)
{
    vec2 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    vec4 h = fract(sin(vec4(dot(i, vec2(127.1, 311.7)), dot(i + vec2(1, 0), vec2(127.1, 311.7)), dot(i + vec2(0, 1), vec2(127.1, 311.7)), dot(i + vec2(1, 1), vec2(127.1, 311.7)))) * 43758.5453);
    return mix(mix(h.x, h.y, f.x), mix(h.z, h.w, f.x), f.y);
}

void main()
{
    vec2 at = place.xz * tiling;
    // Two sizes of the same turf hide that it repeats; slow noise gives meadows their patches.
    vec3 turf = mix(texture(mainTexture, at).rgb, texture(mainTexture, at * 0.23 + 0.37).rgb, 0.4 * growth);
    float patches = soft(place.xz * 0.11) * 0.6 + soft(place.xz * 0.43) * 0.4;
    turf *= mix(mix(vec3(0.84), vec3(1.1), patches), mix(vec3(0.78, 0.84, 0.7), vec3(1.18, 1.1, 0.92), patches), growth);
    vec3 path = texture(pathTexture, at * 0.8).rgb;
    float worn = smoothstep(0.35, 0.65, (1.0 - tint.a) + (soft(place.xz * 1.9) - 0.5) * 0.5);
    vec3 base = mix(turf * color.rgb, path, worn) * tint.rgb;

    vec3 n = normalize(normal);
    float sun = max(dot(n, -sunWay), 0.0) * sunShare(place, 1.0);
    vec3 ambient = mix(ambientGround, ambientSky, n.y * 0.5 + 0.5);
    vec3 lit = base * (ambient + sunColor * sun + lampLight(place, n));
    result = vec4(inFog(lit, place), 1.0);
}
