namespace Vuro.ToolKit.LegacyDrawing;

public sealed partial class Pool<T>
{
    /// <summary>Makes, fits, hides and ends the items of a pool. The arguments are those given to <see cref="Take(object)"/>.</summary>
    public abstract class Gate
    {
        /// <summary>An item cannot be made without arguments, so none is made ahead.</summary>
        public virtual bool NeedsArguments => false;

        public abstract T Create(object? args);

        /// <summary>Makes the item ready for use; null if it does not fit, unless forced: then another that does.</summary>
        public abstract T? Show(T item, object? args, bool force);

        public virtual void Destroy(T item) { }

        public virtual void Hide(T item) { }
    }
}
