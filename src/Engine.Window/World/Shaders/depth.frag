in vec2 uv;
uniform sampler2D mainTexture;

void main()
{
#ifdef HOLES
    if (texture(mainTexture, uv).a < 0.5) discard;
#endif
}
