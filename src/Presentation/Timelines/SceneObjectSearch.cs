namespace Vuro.Drawing.Kernel;

/// <summary>Searches below a scene object.</summary>
public static class Extensions
{
    /// <summary>The object itself or the one of exactly that name that lies least deep below it; inactive ones count.</summary>
    public static SceneObject? WideSearchChild(this SceneObject root, string nameToFind)
    {
        var waiting = new Queue<SceneObject>([root]);
        while (waiting.TryDequeue(out var next))
        {
            if (next.Name == nameToFind) return next;
            foreach (var child in next.Transform.Children) waiting.Enqueue(child.Object);
        }
        return null;
    }
}
