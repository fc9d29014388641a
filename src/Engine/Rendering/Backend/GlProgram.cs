using System.Text;
namespace Vuro.Engine;

/// <summary>The two compiled stages of a pass for one choice of keywords, with the places of their values.</summary>
internal sealed unsafe class GlProgram
{
    private const string VertexInputs = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 color;
        layout(location = 2) in vec3 uv0;
        layout(location = 3) in vec3 uv1;
        layout(location = 4) in vec3 uv2;
        layout(location = 5) in vec3 uv3;
        layout(location = 6) in vec3 normal;
        uniform mat4 objectToClip;
        uniform mat4 objectToWorld;
        uniform vec2 targetSize;

        """;

    private const string Helpers = """
        vec4 premultiplied(vec4 c) { return vec4(c.rgb * c.a, c.a); }

        """;

    private readonly GlFunctions gl;
    private readonly uint name;
    private readonly int matrix, world, targetSize;
    private readonly List<Value> values = [];
    private readonly List<(ShaderProperty Property, Texture2D Default)> textures = [];
    private Matrix4x4 lastMatrix;
    private Vector2 lastSize;

    private sealed record Value(ShaderProperty Property, Vector4 Default, int Place)
    {
        public Vector4 Last = new(float.NaN);
    }

    private GlProgram(GlFunctions gl, uint name, Shader shader)
    {
        this.gl = gl;
        this.name = name;
        gl.UseProgram(name);
        matrix = gl.GetUniformLocation(name, "objectToClip");
        world = gl.GetUniformLocation(name, "objectToWorld");
        targetSize = gl.GetUniformLocation(name, "targetSize");
        foreach (var (property, fallback) in shader.Values)
            if (gl.GetUniformLocation(name, property.Name) is var place and >= 0)
                values.Add(new Value(property, fallback, place));
        foreach (var (property, fallback) in shader.Textures)
        {
            if (gl.GetUniformLocation(name, property.Name) is not (var place and >= 0)) continue;
            gl.Uniform1(place, textures.Count);
            textures.Add((property, fallback));
        }
    }

    /// <summary>None when the text does not compile; the log then says why.</summary>
    public static GlProgram? Build(GlFunctions gl, Shader shader, ShaderPass pass, int keywordBits)
    {
        var head = new StringBuilder("#version 330 core\n");
        for (var i = 0; i < shader.Keywords.Count; i++)
            if ((keywordBits & 1 << i) != 0)
                head.Append("#define ").Append(shader.Keywords[i]).Append('\n');
        foreach (var (property, _) in shader.Values) head.Append("uniform vec4 ").Append(property).Append(";\n");
        foreach (var (property, _) in shader.Textures) head.Append("uniform sampler2D ").Append(property).Append(";\n");
        head.Append(Helpers);

        var vertexText = pass.Vertex == "" ? StandardVertex(shader) : pass.Vertex;
        var inputs = pass.Vertex == "" ? "in vec2 uv;\nin vec4 tint;\n" : "";
        var vertex = Compile(gl, shader, GlValue.VertexShader, head + VertexInputs + shader.Shared + vertexText);
        var fragment = Compile(gl, shader, GlValue.FragmentShader, head + "out vec4 result;\n" + inputs + shader.Shared + pass.Fragment);
        var program = gl.CreateProgram();
        gl.AttachShader(program, vertex);
        gl.AttachShader(program, fragment);
        gl.LinkProgram(program);
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        if (gl.GetProgram(program, GlValue.LinkStatus) != 0) return new GlProgram(gl, program, shader);
        EngineLog.Error($"The shader '{shader.Name}' cannot be used: {gl.GetProgramInfoLog(program).Trim()}", shader);
        gl.DeleteProgram(program);
        return null;
    }

    public void Use() => gl.UseProgram(name);

    /// <summary>For the few shaders that ask where in the world something is.</summary>
    public void SetPlace(in Matrix4x4 meshToWorld)
    {
        if (world >= 0) gl.UniformMatrix4(world, meshToWorld);
    }

    /// <summary>Hands over the values: the block's before the material's before the shader's own. The program must be in use.</summary>
    public void SetValues(in Matrix4x4 objectToClip, Vector2 size, Material material, PropertyTable? block)
    {
        if (lastMatrix != objectToClip)
        {
            lastMatrix = objectToClip;
            // Row vectors here are column vectors there: the same numbers in the same order.
            gl.UniformMatrix4(matrix, lastMatrix);
        }
        if (lastSize != size && targetSize >= 0)
        {
            lastSize = size;
            gl.Uniform2(targetSize, size.X, size.Y);
        }
        foreach (var value in values)
        {
            if (block == null || !block.TryGet(value.Property, out Vector4 now))
                if (!material.Table.TryGet(value.Property, out now))
                    now = value.Default;
            if (value.Last == now) continue;
            value.Last = now;
            gl.Uniform4(value.Place, now.X, now.Y, now.Z, now.W);
        }
    }

    public void SetTextures(GlTextures units, Material material, PropertyTable? block, Texture? main, RenderTexture target)
    {
        for (var unit = 0; unit < textures.Count; unit++)
        {
            var (property, fallback) = textures[unit];
            Texture? now = null;
            if (block == null || !block.TryGet(property, out now))
                if (main != null && property == ShaderProperty.MainTexture) now = main;
                else material.Table.TryGet(property, out now);
            if (now == target) throw new InvalidOperationException($"{target} cannot be shown by {material} while it is drawn into.");
            units.Bind(unit, now ?? fallback);
        }
    }

    private static string StandardVertex(Shader shader)
    {
        var uv = shader.Declares(ShaderProperty.MainTexture) ? "uv0.xy * _MainTex_ST.xy + _MainTex_ST.zw" : "uv0.xy";
        var tint = shader.Declares(ShaderProperty.Color) ? "premultiplied(color) * premultiplied(_Color)" : "premultiplied(color)";
        return $$"""
            out vec2 uv;
            out vec4 tint;
            void main() {
                gl_Position = objectToClip * vec4(position, 1);
                uv = {{uv}};
                tint = {{tint}};
            }
            """;
    }

    private static uint Compile(GlFunctions gl, Shader shader, GlValue type, string text)
    {
        var stage = gl.CreateShader(type);
        gl.ShaderSource(stage, text);
        gl.CompileShader(stage);
        if (gl.GetShader(stage, GlValue.CompileStatus) == 0)
            EngineLog.Error($"The shader '{shader.Name}' does not compile ({type}): {gl.GetShaderInfoLog(stage).Trim()}", shader);
        return stage;
    }
}
