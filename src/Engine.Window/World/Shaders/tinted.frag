// A figure in one colour's light, as screens show it.
in vec3 place;
in vec3 normal;
in vec2 uv;
in vec4 tint;
uniform sampler2D mainTexture;
uniform vec4 color;
uniform vec4 camp;
uniform vec3 eye;
uniform vec3 viewWay;
uniform float stone;
out vec4 result;

void main()
{
    vec4 skin = texture(mainTexture, uv);
#ifdef HOLES
    if (skin.a < 0.5) discard;
#endif
    vec3 base = skin.rgb * tint.rgb;
#ifndef HOLES
    base = mix(base, camp.rgb * (0.35 + skin.g), (1.0 - skin.a) * camp.a);
#endif
    vec3 n = normalize(normal);
    if (dot(n, viewWay) > 0.2) n = -n;      // the inside of hair and cloth
    vec3 key = normalize(-viewWay + vec3(0.0, 0.9, 0.0) + cross(viewWay, vec3(0.0, 1.0, 0.0)) * 0.8);
    float light = smoothstep(-0.3, 1.0, dot(n, key));
    float edge = pow(1.0 - max(dot(n, -viewWay), 0.0), 2.5);
    float polish = clamp((1.0 - tint.a) * 1.5, 0.0, 1.0);
    float gleam = pow(max(dot(n, normalize(key - viewWay)), 0.0), 40.0) * polish;
    vec3 lit = base * (0.46 + 0.84 * light) * mix(vec3(1.0), color.rgb * 1.3, 0.35) + color.rgb * edge * 0.3 + gleam * 0.6;
    lit *= min(1.0, 1.5 * max(color.r, max(color.g, color.b)));      // a dark colour is little light
    lit = mix(lit, vec3(dot(lit, vec3(0.3, 0.59, 0.11))), stone);
    result = vec4(lit, 1.0);
}
