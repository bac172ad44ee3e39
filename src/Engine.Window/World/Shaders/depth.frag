in vec2 uv;
uniform sampler2D mainTexture;
uniform float cutOut;

void main()
{
    if (cutOut > 0.5 && texture(mainTexture, uv).a < 0.5) discard;
}
