#pragma once

#include "engine/data/Enum.h"

// How far the game is with starting. The title shows the number, for players who report that it goes no further; they
// are not in the order in which they come.
ENUM(InitializationStep, None, CancelAllNotifications, LoadGarrisonSettings, LoadPlatformSettings, LoadAssetBundles,
     GameAnalyticsInit, AppsflyerManagerInit, GetSocialInit, FirebaseInit, SocialManagerInit, LoadPlayerSave, AdsInit,
     TutorialManagerLoad, GetSocialSetProperties, CheckLiveEventForGetSocial, CrossPromoInit, MissionManagerIngameInit,
     SpecialMissionManagerIngameInit, TutorialMissionManagerIngameInit, SocialManagerListenToEvents, LoadGameScene,
     PurchaserInit, LocBundle, ReadXML)
