/*
 * Answers an age question for the SDK; SdkInitializer sends True or Unspecified.
 */
namespace Vuro.ToolKit.AdvertisementService.AdMob.Sdk;

public enum AgeTag { Unspecified = -1, False = 0, True = 1 }
