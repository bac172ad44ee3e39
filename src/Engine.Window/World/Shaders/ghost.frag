// Only the outline glows: after-images and giant shadows of a unit.
in vec3 place;
in vec3 normal;
in vec2 uv;
in vec4 tint;
uniform vec3 eye;
uniform vec4 rimColor;          // _RimColor
uniform float intensity;        // _Intension
out vec4 result;

void main()
{
    float edge = 1.0 - abs(dot(normalize(normal), normalize(eye - place)));
    float glow = (pow(edge, 1.6) * 0.8 + 0.08) * rimColor.a * (1.0 + intensity);
    result = vec4(rimColor.rgb * glow * 1.6, 0.0);
}
