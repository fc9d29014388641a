namespace Vuro.Engine;

/// <summary>Why the program cannot start here: one sentence for whoever started it.</summary>
public sealed class StartFailure(string message) : Exception(message);
