using Vuro.ToolKit.Core.Engine.Utilities.Meshes;

namespace Vuro.ToolKit.LegacyDrawing;

public abstract partial class CanvasPainter
{
    /// <summary>One square of a canvas, and what shows it.</summary>
    public sealed partial class TextureTile
    {
        /// <summary>How new tiles are read between their pixels.</summary>
        public static TextureFilter filter_mode = TextureFilter.Point;

        private RenderTexture? texture_front_rt, texture_back_rt;
        private Texture2D? texture_front_2d, texture_back_2d;
        private Transform? tfm;
        private readonly Mesh mesh;

        public TextureTile(int tx, int ty, int size, Transform? parent, Material material)
        {
            (this.tx, this.ty, this.size) = (tx, ty, size);
            tfm = Pool_Transform.Take();
            tfm.Object.Name = FormattableString.Invariant($"{tx},{ty}");
            Renderer = tfm.GetComponent<MeshRenderer>()!;
            Renderer.Enabled = true;
            Material = Renderer.SharedMaterial!;
            Material.Shader = material.Shader;
            Material.CopyPropertiesFrom(material);

            // From the middle of the first pixel to the middle of the last.
            var step = size - 1;
            var place = new Rect(step * tx, step * ty, step, step);
            mesh = tfm.GetComponent<MeshFilter>()!.SharedMesh!;
            mesh.Clear();
            MeshSpriteHelper.SetSpriteMesh(mesh, null, place,
                uv0: new Rect(0.5f / size, 0.5f / size, step / (float)size, step / (float)size), uv1: place);
            tfm.ResetToParent(parent);
            if (parent != null) tfm.Object.Layer = parent.Object.Layer;
        }

        /// <summary>The tile's place among the others.</summary>
        public int tx { get; }

        /// <inheritdoc cref="tx"/>
        public int ty { get; }

        public int size { get; }

        /// <summary>The pixels in memory, for painters that work there.</summary>
        public Pixmap<Color32>? pixmap { get; private set; }

        /// <summary>Draws into the picture, for painters that do not work in memory.</summary>
        public TexturePainter? tex_painter { get; private set; }

        public Renderer Renderer { get; }
        public Material Material { get; }
        public Texture? texture_front => texture_front_rt ?? (Texture?)texture_front_2d;
        public Texture? texture_back => texture_back_rt ?? (Texture?)texture_back_2d;
        internal bool IsDirty;

        /// <summary>Where the pixels differ from what is shown, in 0..1; none means that anything may.</summary>
        private Rect? changed;

        public void InitTextures(bool render, bool back, bool pixmap, Color32 background)
        {
            GateArg_Size[0] = size;
            if (render)
            {
                texture_front_rt = Pool_RenderTexture.Take(GateArg_Size);
                Graphics.Clear(texture_front_rt, Color.Clear);
                if (back) texture_back_rt = Pool_RenderTexture.Take(GateArg_Size);
            }
            else
            {
                texture_front_2d = Pool_Texture2D.Take(GateArg_Size);
                if (back) texture_back_2d = Pool_Texture2D.Take(GateArg_Size);
            }
            foreach (var texture in (ReadOnlySpan<Texture?>)[texture_front, texture_back])
                if (texture != null) (texture.Filter, texture.Wrap) = (filter_mode, TextureWrap.Clamp);
            if (pixmap)
            {
                this.pixmap = Pool_Pixmap.Take(GateArg_Size);
                this.pixmap.Fill(background.SetA(0));
            }
            else
            {
                tex_painter = Pool_TexturePainter.Take();
                tex_painter.Init(this);
            }
            Material.MainTexture = texture_front;
        }

        internal void MarkChanged(IntRect pixels)
        {
            pixels.Intersect(new IntRect(0, 0, size, size));
            if (pixels.Width <= 0 || pixels.Height <= 0) return;
            var part = new Rect((Vector2)pixels.Min / size, new Vector2(pixels.Width, pixels.Height) / size);
            changed = changed?.Around(part) ?? part;
        }

        /// <summary>Uploads the pixels, and has only those drawn again that differ.</summary>
        internal void ShowPixels()
        {
            texture_front_2d!.SetPixels32(pixmap!.Pixels);
            texture_front_2d.Apply(changed ?? Rect.Unit);
            changed = null;
        }

        /// <summary>Copies what falls onto this tile of a picture whose first pixel lies at (x, y) of the canvas.</summary>
        public void Blit(Pixmap<Color32> picture, int x, int y)
        {
            if (pixmap == null) return;
            var (left, bottom) = (x - tx * (size - 1), y - ty * (size - 1));
            pixmap.Blit(picture, left, bottom);
            MarkChanged(new IntRect(left, bottom, picture.Width, picture.Height));
        }

        public void Dispose()
        {
            // Destroyed along with the canvas, it would leave these behind.
            if (!tfm.IsAlive())
            {
                mesh.Dispose();
                Material.Dispose();
            }
            tex_painter = Pool_TexturePainter.Release(tex_painter);
            tfm = Pool_Transform.Release(tfm);
            texture_front_rt = Pool_RenderTexture.Release(texture_front_rt);
            texture_back_rt = Pool_RenderTexture.Release(texture_back_rt);
            texture_front_2d = Pool_Texture2D.Release(texture_front_2d);
            texture_back_2d = Pool_Texture2D.Release(texture_back_2d);
            pixmap = Pool_Pixmap.Release(pixmap);
        }
    }
}
