// A mesh of light: rings, shells and beams of effects.
in vec3 place;
in vec3 normal;
in vec2 uv;
in vec4 tint;
uniform sampler2D mainTexture;
uniform vec4 color;
uniform vec4 tintColor;         // _TintColor
uniform float alpha;            // _Alpha
uniform float isAdded;
out vec4 result;

void main()
{
    vec4 paint = texture(mainTexture, uv) * tint * color * tintColor;
    float strength = paint.a * alpha;
    result = vec4(paint.rgb * strength, strength * (1.0 - isAdded));
}
