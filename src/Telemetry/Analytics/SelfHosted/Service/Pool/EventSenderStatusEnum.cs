namespace Vuro.ToolKit.Analytics.SelfHosted.Service.Pool;

/// <summary>How an attempt to send a record ended.</summary>
public enum EventSenderStatusEnum { None = 0, Success = 1, NetworkError = 2, ServerInternalError = 3, RequestError = 4 }
