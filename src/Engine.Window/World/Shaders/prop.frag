#include light.glsl
in vec3 place;
in vec3 normal;
in vec2 uv;
in vec4 tint;

#ifdef LIT_BY_POINT
in vec3 light;
in vec3 lightBehind;
in float haze;
#endif

uniform sampler2D mainTexture;
uniform vec4 color;
uniform float emission;
out vec4 result;

void main()
{
    vec4 paint = texture(mainTexture, uv);
#ifdef HOLES
    if (paint.a < 0.5) discard;
#endif
    vec3 base = paint.rgb * tint.rgb * color.rgb;
#ifdef LIT_BY_POINT
    result = vec4(mix(shoulder(base * (gl_FrontFacing ? lightBehind : light)), fogColor.rgb, haze), 1.0);
#else
    vec3 n = normalize(normal);
    // Our outsides turn the other way round than the card expects. What faces straight up is lit from both sides.
    if (gl_FrontFacing && n.y < 0.99) n = -n;
    float facing = dot(n, -sunWay);
    float sun = smoothstep(-0.1, 0.9, facing) * sunShare(place, max(facing, 0.0));
    vec3 ambient = mix(ambientGround, ambientSky, n.y * 0.5 + 0.5);
    vec3 lit = base * (ambient + sunColor * sun + lampLight(place, n)) + base * emission;
    result = vec4(inFog(lit, place), 1.0);
#endif
}
