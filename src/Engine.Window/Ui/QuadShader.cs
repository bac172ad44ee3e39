namespace Bannerhall.Engine.Window;

static class QuadShader
{
    /// <summary>
    /// Pictures hold colours multiplied by their alpha, so that soft edges have no dark seam. There is a program for
    /// each need, because drawing in software pays for all that a program can do, used or not.
    /// </summary>
    public static string Vertex(bool clips) => $$"""
        #version 330
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 texturePoint;
        layout(location = 2) in vec4 tint;
        layout(location = 3) in vec4 choice;
        uniform vec2 screen;
        out vec2 point;
        out vec4 color;
        flat out ivec2 chosen;
        {{(clips ? """
            uniform vec4 clips[16];
            uniform vec4 softs[16];
            out vec2 pixel;
            flat out vec4 clip;
            flat out vec4 slope;
            """ : "")}}
        void main()
        {
            point = texturePoint;
            chosen = ivec2(choice.xy + 0.5);
            color = vec4((chosen.y == 1 ? vec3(tint.g) : tint.rgb) * tint.a, tint.a);
            {{(clips ? """
                pixel = position;
                clip = clips[int(choice.z + 0.5)];
                slope = 1.0 / max(softs[int(choice.z + 0.5)], vec4(0.001));
                """ : "")}}
            gl_Position = vec4(position / screen * vec2(2.0, -2.0) + vec2(-1.0, 1.0), 0.0, 1.0);
        }
        """;

    public static string Fragment(int textures, bool clips, bool greys) => $$"""
        #version 330
        in vec2 point;
        in vec4 color;
        flat in ivec2 chosen;
        uniform sampler2D {{string.Join(", ", Enumerable.Range(0, textures).Select(static i => $"picture{i}"))}};
        {{(clips ? "in vec2 pixel; flat in vec4 clip; flat in vec4 slope;" : "")}}
        out vec4 result;
        void main()
        {
            vec4 seen = textureLod(picture0, point, 0.0);
            {{string.Concat(Enumerable.Range(1, textures - 1).Select(static i => $"if (chosen.x == {i}) seen = textureLod(picture{i}, point, 0.0);\n"))}}
            {{(greys ? "if (chosen.y == 1) seen.rgb = vec3(dot(seen.rgb, vec3(0.299, 0.587, 0.114)));" : "")}}
            result = seen * color;
            {{(clips ? """
                vec4 edge = clamp(vec4(pixel - clip.xy, clip.zw - pixel) * slope, 0.0, 1.0);
                result *= min(edge.x, edge.z) * min(edge.y, edge.w);
                """ : "")}}
        }
        """;
}
