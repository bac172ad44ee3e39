layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexTexCoord;
layout(location = 3) in vec4 vertexColor;
uniform mat4 toClip;
out vec2 uv;
out vec4 tint;
out vec3 place;

void main()
{
    uv = vertexTexCoord;
    tint = vertexColor;
    place = vertexPosition;
    gl_Position = toClip * vec4(vertexPosition, 1.0);
}
