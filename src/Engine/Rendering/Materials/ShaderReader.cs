using System.Globalization;
using System.Text;

namespace Vuro.Engine;

/// <summary>Reads a shader file: "#pragma" lines describe it, all else is GLSL.</summary>
internal static class ShaderReader
{
    /// <exception cref="FormatException">Names the line and the mistake.</exception>
    public static Shader Read(string text)
    {
        var shader = new Shader();
        ShaderPass? pass = null;
        StringBuilder shared = new(), vertex = new(), fragment = new();
        var stage = shared;
        var number = 0;
        foreach (var line in text.AsSpan().EnumerateLines())
        {
            number++;
            if (!line.StartsWith("#pragma "))
            {
                if (stage.Length == 0) stage.Append("#line ").Append(number).Append('\n');
                stage.Append(line).Append('\n');
                continue;
            }
            var words = line[8..].ToString().Split(' ', StringSplitOptions.RemoveEmptyEntries);
            try
            {
                switch (words[0])
                {
                    case "pass":
                        FinishPass();
                        pass = new ShaderPass();
                        shader.Passes.Add(pass);
                        stage = new StringBuilder();
                        break;
                    case "vertex": stage = vertex; break;
                    case "fragment": stage = fragment; break;
                    default:
                        if (pass == null) Describe(shader, words); else Describe(pass, words);
                        break;
                }
            }
            catch (Exception e) when (e is ArgumentException or IndexOutOfRangeException or FormatException)
            {
                throw new FormatException($"line {number}: '{line}' cannot be understood ({e.Message})");
            }
        }
        FinishPass();
        shader.Shared = shared.ToString();
        if (shader.Name == "") throw new FormatException("the line '#pragma shader <name>' is missing");
        if (shader.Passes.Count == 0) throw new FormatException("there is no '#pragma pass'");
        return shader;

        void FinishPass()
        {
            if (pass == null) return;
            (pass.Vertex, pass.Fragment) = (vertex.ToString(), fragment.ToString());
            if (pass.Fragment == "") throw new FormatException($"the pass before line {number} has no '#pragma fragment'");
            vertex.Clear();
            fragment.Clear();
        }
    }

    private static void Describe(Shader shader, string[] words)
    {
        switch (words[0])
        {
            case "shader":
                var name = string.Join(' ', words[1..]);
                if (shader.Name == "") shader.Name = name; else shader.OtherNames.Add(name);
                break;
            case "queue": shader.Queue = int.Parse(words[1], CultureInfo.InvariantCulture); break;
            case "in-place": shader.ReadsInPlace = true; break;
            case "keywords": shader.Keywords.AddRange(words[1..]); break;
            case "texture":
                ShaderProperty texture = words[1];
                shader.Textures.Add((texture, words[2] switch
                {
                    "white" => Texture2D.White,
                    "black" => Texture2D.Black,
                    _ => throw new ArgumentException("a texture is white or black by default"),
                }));
                shader.Values.Add((texture.Placement, new Vector4(1, 1, 0, 0)));
                break;
            case "value":
                var n = words[2..].Select(w => float.Parse(w, CultureInfo.InvariantCulture)).ToArray();
                Array.Resize(ref n, 4);
                shader.Values.Add((words[1], new Vector4(n)));
                break;
            default: throw new ArgumentException("unknown word");
        }
    }

    private static void Describe(ShaderPass pass, string[] words)
    {
        switch (words[0])
        {
            case "blend":
                pass.Source = Enum.Parse<BlendFactor>(words[1]);
                pass.Destination = Enum.Parse<BlendFactor>(words[2]);
                if (words.Length > 3) pass.Operation = Enum.Parse<BlendOperation>(words[3]);
                break;
            case "mask": pass.Mask = Enum.Parse<ColorMask>(string.Join(',', words[1..])); break;
            case "stencil": pass.Stencil = Enum.Parse<StencilUse>(words[1]); break;
            default: throw new ArgumentException("unknown word");
        }
    }
}
