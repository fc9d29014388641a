namespace Game;

/// <summary>The colours that have a name to say.</summary>
public enum ColorName { Black, Blue, Brown, Green, Orange, Pink, Red, Violet, White, Yellow }
