// Smears along one direction.
in vec2 uv;
uniform sampler2D mainTexture;
uniform vec4 _offsets;
out vec4 result;

void main()
{
    vec2 step = _offsets.xy / vec2(textureSize(mainTexture, 0)) * 1.6;
    vec4 sum = texture(mainTexture, uv) * 0.204;
    sum += (texture(mainTexture, uv + step) + texture(mainTexture, uv - step)) * 0.18;
    sum += (texture(mainTexture, uv + step * 2.0) + texture(mainTexture, uv - step * 2.0)) * 0.124;
    sum += (texture(mainTexture, uv + step * 3.0) + texture(mainTexture, uv - step * 3.0)) * 0.066;
    sum += (texture(mainTexture, uv + step * 4.0) + texture(mainTexture, uv - step * 4.0)) * 0.028;
    result = sum;
}
