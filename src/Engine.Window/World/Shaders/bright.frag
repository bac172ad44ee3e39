in vec2 uv;
uniform sampler2D mainTexture;
uniform float _Brightness;
uniform float _Saturation;
uniform float _Contrast;
out vec4 result;

void main()
{
    vec4 paint = texture(mainTexture, uv);
    vec3 color = paint.rgb * _Brightness;
    color = mix(vec3(dot(color, vec3(0.2125, 0.7154, 0.0721))), color, _Saturation);
    result = vec4(mix(vec3(0.5), color, _Contrast), paint.a);
}
