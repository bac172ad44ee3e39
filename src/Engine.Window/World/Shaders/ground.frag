#include light.glsl
in vec3 place;
in vec3 normal;
in vec2 uv;
in vec4 tint;

#ifdef LIT_BY_POINT
in vec3 light;
in float haze;
#endif

uniform sampler2D mainTexture;  // turf
uniform sampler2D pathTexture;  // trodden earth or stone, where the mesh's opacity is low
uniform vec4 color;
uniform float tiling;
out vec4 result;

void main()
{
    vec2 at = place.xz * tiling;
    // Opacity of the turf is slow noise: it frays the edges of the path.
    vec4 turf = texture(mainTexture, at);
    float worn = smoothstep(0.35, 0.65, (1.0 - tint.a) + (turf.a - 0.5) * 0.6);
    vec3 base = turf.rgb * color.rgb;
    if (worn > 0.0) base = mix(base, texture(pathTexture, at * 0.8).rgb, worn);
    base *= tint.rgb;

#ifdef LIT_BY_POINT
    result = vec4(mix(shoulder(base * light), fogColor.rgb, haze), 1.0);
#else
    vec3 n = normalize(normal);
    float sun = max(dot(n, -sunWay), 0.0) * sunShare(place, 1.0);
    vec3 ambient = mix(ambientGround, ambientSky, n.y * 0.5 + 0.5);
    vec3 lit = base * (ambient + sunColor * sun + lampLight(place, n));
    result = vec4(inFog(lit, place), 1.0);
#endif
}
