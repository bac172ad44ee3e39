in vec2 uv;
uniform sampler2D mainTexture;
uniform float _LuminosityAmount;
out vec4 result;

void main()
{
    vec4 paint = texture(mainTexture, uv);
    result = vec4(mix(paint.rgb, vec3(dot(paint.rgb, vec3(0.299, 0.587, 0.114))), _LuminosityAmount), paint.a);
}
