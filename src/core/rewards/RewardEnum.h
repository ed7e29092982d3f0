#pragma once

#include "engine/data/Enum.h"

// Everything that the player can gain, spend or hold. Saved as numbers; prices, statistics and counters use it too.
ENUM(RewardEnum, RareMetal, RareWood, RareCloth, CatContract, SpecialCat, Gold, Experience, Gem, Metal, Wood, Cloth,
     SoulRedRare, SoulGreenRare, SoulBlueRare, SoulRed, SoulGreen, SoulBlue, CatTicketCommon, CatTicketRare,
     CatTicketMythic, Winter_Gingerbread, Winter_Polkagris, Winter_Snowball, Valentine_Chocolate, Valentine_Rose,
     Valentine_Letter, SaintPatrick_Clover, Easter_Bunny, Easter_Feather, Easter_Paint, Anni_Cake, Anni_Hat,
     Anni_Present, Summer_Melon, Summer_Shell, Summer_SunScreen, Halloween_Bat, Halloween_Bones, Halloween_Pumpkin,
     Prewinter_Dragonscale, Prewinter_Snowflake, EnergyPotion, CatTicket, DailySoul, NONE, Rezaroveze_Dragonscale,
     Rezaroveze_Glassbead, Rezaroveze_Jaderelic, Chari_Jade, Chari_Mushroom, Chari_PearlBranch, WhiskersToken,
     MightyToken, ZenToken, CatOutfit, OutfitBoxShard, VIP_Days, Red_Plushi, Green_Plushi, Blue_Plushi, EasterEgg,
     Lunar_Envelope, EventTicketRefresh, EventTicketBox, Winter_ChristmasGift, Snowball, HonorToken, SIZE)
