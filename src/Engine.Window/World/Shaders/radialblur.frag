// Smears away from a centre, more towards the edges.
in vec2 uv;
uniform sampler2D mainTexture;
uniform vec4 _blurCenter;
uniform float _strength;
out vec4 result;

void main()
{
    vec2 way = (_blurCenter.xy - uv) * _strength * 0.01;
    vec4 sum = vec4(0.0);
    for (int i = 0; i < 12; i++) sum += texture(mainTexture, uv + way * float(i));
    result = sum / 12.0;
}
