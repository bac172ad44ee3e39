// What is brighter than the threshold.
in vec2 uv;
uniform sampler2D mainTexture;
uniform vec4 _colorThreshold;
out vec4 result;
void main() { result = clamp(texture(mainTexture, uv) - _colorThreshold, 0.0, 1.0); }
