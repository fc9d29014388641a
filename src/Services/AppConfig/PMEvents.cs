namespace Vuro.ToolKit.AppConfiguration.EventTypes;

/// <summary>The names of events for visual state machines.</summary>
public static class PMEvents
{
    public const string cpOpenUIView = "ZV_CP_OPEN_UIVIEW";
    public const string cpCloseUIView = "ZV_CP_CLOSE_UIVIEW";
    public const string pgOpenUIView = "ZV_PG_OPEN_UIVIEW";
    public const string pgSuccess = "ZV_PG_SUCCESS";
    public const string pgReject = "ZV_PG_REJECT";
    public const string pgClose = "ZV_PG_CLOSE";
    public const string pgCloseUIView = "ZV_PG_CLOSE_UIVIEW";
    public const string raClose = "ZV_RA_CLOSE";
    public const string raSuccess = "ZV_RA_SUCCESS";
    public const string contactUsClose = "ZV_CU_CLOSE";
    public const string contactUsSuccess = "ZV_CU_SUCCESS";
    public const string shareClose = "ZV_SHR_CLOSE";
    public const string shareSuccess = "ZV_SHR_SUCCESS";
}
