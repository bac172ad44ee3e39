// Colours come with their opacity multiplied in; opacity 0 then means added light, so both kinds draw together.
in vec2 uv;
in vec4 tint;
in vec3 place;
uniform sampler2D mainTexture;
uniform vec4 fogColor;
uniform vec2 fogRange;
uniform vec3 eye;
out vec4 result;

void main()
{
    vec4 paint = texture(mainTexture, uv);
    float thin = 1.0 - smoothstep(fogRange.x, fogRange.y, distance(eye, place)) * fogColor.a * 0.8;
    result = paint * tint * thin;
}
