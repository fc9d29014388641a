namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>From <see cref="Invalid"/> on nothing more is asked for.</summary>
public enum DownloadState { NotStarted = 0, InProgress = 1, Invalid = 2, Failed = 3, Succeeded = 4 }
