namespace Vuro.ToolKit.LegacyDrawing;

public abstract partial class CanvasPainter
{
    /// <content>Tiles come and go while somebody paints; what they are made of stays and is used again.</content>
    public sealed partial class TextureTile
    {
        private static readonly Pool<RenderTexture> Pool_RenderTexture = MakePool(new Gate_RenderTexture(), "RenderTexture");
        private static readonly Pool<Texture2D> Pool_Texture2D = MakePool(new Gate_Texture2D(), "Texture2D");
        private static readonly Pool<Pixmap<Color32>> Pool_Pixmap = MakePool(new Gate_Pixmap(), "Pixmap");
        private static readonly Pool<Transform> Pool_Transform = MakePool(new Gate_Transform(), "Transform");
        private static readonly Pool<TexturePainter> Pool_TexturePainter = MakePool(new Gate_TexturePainter(), "TexturePainter");

        private static readonly int[] GateArg_Size = new int[1];

        private static Pool<T> MakePool<T>(Pool<T>.Gate gate, string kind) where T : class =>
            new(gate, $"CanvasPainter.TextureTile[{kind}]", capacity: 0, decay: float.PositiveInfinity, clear: true, fast: false, decayThreshold: 0.75f);

        /// <summary>Square items, asked for by the length of their side.</summary>
        private abstract class SquareGate<T> : Pool<T>.Gate where T : class
        {
            public override bool NeedsArguments => true;

            public override T Create(object? args) => Create(SideIn(args));

            public override T? Show(T item, object? args, bool force)
            {
                if (SideOf(item) == SideIn(args)) return item;
                if (!force) return null;
                Destroy(item);
                return Create(args);
            }

            protected abstract T Create(int side);
            protected abstract int SideOf(T item);

            private static int SideIn(object? args) => ((int[])args!)[0];
        }

        private sealed class Gate_Pixmap : SquareGate<Pixmap<Color32>>
        {
            protected override Pixmap<Color32> Create(int side) => new(side, side);
            protected override int SideOf(Pixmap<Color32> item) => item.Width;
        }

        private sealed class Gate_RenderTexture : SquareGate<RenderTexture>
        {
            protected override RenderTexture Create(int side) => RuntimeAssets.MarkGC(new RenderTexture(side, side));
            protected override int SideOf(RenderTexture item) => item.Width;
            public override void Destroy(RenderTexture item) => item.Dispose();
        }

        private sealed class Gate_Texture2D : SquareGate<Texture2D>
        {
            protected override Texture2D Create(int side) => RuntimeAssets.MarkGC(new Texture2D(side, side));
            protected override int SideOf(Texture2D item) => item.Width;
            public override void Destroy(Texture2D item) => item.Dispose();
        }

        private sealed class Gate_TexturePainter : Pool<TexturePainter>.Gate
        {
            public override TexturePainter Create(object? args) => TexturePainter.Create(null);
            public override TexturePainter Show(TexturePainter item, object? args, bool force) => item;
            public override void Hide(TexturePainter item) => item.Init(null);
        }

        private sealed class Gate_Transform : Pool<Transform>.Gate
        {
            private const int NotShownToAuthors = 3;

            public override Transform Create(object? args)
            {
                var display = new SceneObject("");
                display.AddComponent<MeshFilter>().SharedMesh = RuntimeAssets.MarkGC(new Mesh());
                display.AddComponent<MeshRenderer>().SharedMaterial = RuntimeAssets.MarkGC(new Material(Shader.Find("Unlit/TintedTextureShader")));
                return display.Transform;
            }

            public override Transform Show(Transform item, object? args, bool force)
            {
                item.Object.SetActive(true);
                item.Object.HideFlags = 0;
                return item;
            }

            public override void Destroy(Transform item)
            {
                if (!item.IsAlive()) return;
                item.GetComponent<MeshFilter>()!.SharedMesh.Dispose();
                item.GetComponent<MeshRenderer>()!.SharedMaterial.Dispose();
                item.Object.Dispose();
            }

            public override void Hide(Transform item)
            {
                if (!item.IsAlive()) return;
                item.SetParent(null);
                item.Object.SetActive(false);
                item.Object.HideFlags = NotShownToAuthors;
                item.GetComponent<LineRenderer>().Dispose();
            }
        }
    }
}
