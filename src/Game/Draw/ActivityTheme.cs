namespace Game;

/// <summary>The looks of the drawing screen. The numbers are stored in settings.</summary>
public enum ActivityTheme { Basic = 0, Morvask = 1, Pellidor = 2, Ravunel = 3, Sendrabol = 4, Zuna = 5 }
