#include light.glsl
in vec3 place;
in vec3 normal;
in vec2 uv;
in vec4 tint;

uniform sampler2D mainTexture;
uniform vec4 color;
uniform vec4 camp;
uniform float emission;         // _EmissionP
uniform float rimPower;         // _RimPower
uniform vec4 rimColor;          // _RimColor
uniform float glory;            // _Mytsxf
uniform float stone;            // _MyShihuachengdu
uniform float alpha;            // _Alpha
uniform vec3 viewWay;
out vec4 result;

void main()
{
    vec4 skin = texture(mainTexture, uv);
#ifdef HOLES
    if (skin.a < 0.5) discard;
#endif
    // A figure fades as a sieve that lets more and more pixels through, so that nothing needs sorting.
    if (alpha < 0.99 && fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) >= alpha) discard;
    vec3 base = skin.rgb * tint.rgb * color.rgb;
#ifndef HOLES
    base = mix(base, camp.rgb * (0.35 + skin.g), (1.0 - skin.a) * camp.a);
#endif

    vec3 n = normalize(normal);
    vec3 view = normalize(eye - place);
    if (dot(n, view) < -0.2) n = -n;        // the inside of a cape or skirt
    float facing = dot(n, -sunWay);
    float sun = smoothstep(-0.25, 0.75, facing) * sunShare(place, max(facing, 0.0));
    // Some light comes from where one looks, so that faces read even against the sun.
    vec3 ambient = mix(ambientGround, ambientSky, n.y * 0.5 + 0.5) * (0.9 + 0.35 * max(dot(n, view), 0.0));
    // A lamp over the viewer's left shoulder, as bright as the day: people stand out from the ground they stand on.
    vec3 left = normalize(cross(viewWay, vec3(0.0, 1.0, 0.0)));
    float near = max(dot(n, normalize(left * 0.7 + vec3(0.0, 0.5, 0.0) - viewWay)), 0.0);
    vec3 lit = base * (ambient + sunColor * sun + (ambientSky + sunColor * 0.4) * near * 0.28 + lampLight(place, n));

    // Opacity of the mesh's own colours says how polished the surface is.
    float polish = clamp((1.0 - tint.a) * 1.5, 0.0, 1.0);
    vec3 between = normalize(view - sunWay);
    float gleam = pow(max(dot(n, between), 0.0), mix(12.0, 60.0, polish));
    lit += sunColor * gleam * sun * (0.05 + polish * 0.7) * mix(vec3(1.0), base * 2.0, 0.5);

    float edge = 1.0 - max(dot(n, view), 0.0);
    lit += ambientSky * pow(edge, 3.0) * 0.45 * (0.4 + 0.6 * max(n.y, 0.0)) * (0.4 + 0.6 * sun);
    lit += rimColor.rgb * pow(edge, max(rimPower, 0.5) * 0.35) * 1.6;
    lit += base * emission;
    lit += vec3(1.0, 0.72, 0.25) * glory * (0.06 + 0.22 * pow(edge, 2.0));
    float grey = dot(lit, vec3(0.3, 0.59, 0.11));
    lit = mix(lit, vec3(0.86, 0.87, 0.9) * (grey * 0.75 + 0.12), stone);

    result = vec4(inFog(lit, place), 1.0);
}
