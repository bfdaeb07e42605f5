/*
 * Names the numbers for app version, account, tutorial and placement states. The codec sends an
 * enum as its number, so a name inserted in the middle shifts those after it and changes their
 * meaning for the other side.
 */
namespace Kiv.Protocol;

public enum eAppVerState
{
    None, Review, NeedUpdate,
}

public enum eRestStatusCode
{
    INVALID = -1, ACTIVE, REST,
}

public enum eComebackOptionCode
{
    INVALID = -1, NORMAL, CHANGE_PLAYER,
}

public enum eSnsAccountTypeCode
{
    INVALID = -1, GOOGLE, TWITTER, PASSWORD,
}

public enum eTeamDataMigrationStatusCode
{
    INVALID = -1, NONE, CONFIGURE, FINISH,
}

public enum eTutorialStepCode
{
    /// <summary>
    /// STEP6 is 6, and COMPLETE stands apart at 99.
    /// </summary>
    INVALID = -1, INTRO, STEP1, STEP2, STEP3, STEP4, STEP5, STEP6, COMPLETE = 99,
}

public enum eTutorialId
{
    /// <summary>
    /// Numbered without gaps from None at 0: Step1 is 1, Step2 is 6.
    /// </summary>
    None, Step1, Image1_1, Text1_1, Text1_2, Text1_3, Step2, Image2_1, Text2_1, Text2_2, Text2_3, Text2_4, Step3,
    Image3_1, Text3_1, Text3_2, Text3_3, Text3_4, Text3_5, Step4, Image4_1, Text4_1, Text4_2, Text4_3, Text4_4,
    Text4_5, Text4_6, Text4_7, Image4_2, Step5, Image5_1, Step6, Image6_1, Complete,
}

public enum eInformationKindCode
{
    INVALID = -1, AGENT, FORMATION, TEAM, LEAGUE, CLUB, TRANSFER, TOURNAMENT, TRAINING, USEARGUMENTVALUE = 99,
}

public enum PlacementTypeCode
{
    INVALID = -1, SHOP, TEAM, LEAGUE, CLUB, TRANS, CONVENTION,
}

public enum eKivScheduleRepeatType
{
    None, EveryHour, EveryDay, AsInterval,
}
