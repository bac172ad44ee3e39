// The picture with its glow, drawn out from a centre.
in vec2 uv;
uniform sampler2D mainTexture;
uniform sampler2D _BlurTex;
uniform vec4 _bloomColor;
uniform float _bloomFactor;
uniform vec4 _blurCenter;
uniform float _lerp;
out vec4 result;

void main()
{
    vec4 glow = texture(_BlurTex, uv);
    vec2 way = _blurCenter.xy - uv;
    vec4 drawn = vec4(0.0);
    for (int i = 0; i < 8; i++) drawn += texture(_BlurTex, uv + way * 0.05 * float(i));
    glow = mix(glow, drawn / 8.0, _lerp);
    result = texture(mainTexture, uv) + glow * _bloomColor * _bloomFactor;
}
