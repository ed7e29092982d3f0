#pragma once

#include "engine/data/Enum.h"

#include <string_view>

// What lies in front of what, from back to front. Things without a layer of their own take that of the canvas or
// sorting group around them.
ENUM(SortingLayer, Inherited = -1, Default, BackgroundSky, BackgroundObjects, Background, CatLayer1, CatLayer2,
     CatBubble, GooldLoot, UI, UICat, Tutorial, Dialogue, Alert)

// By these layers cameras choose what they show, and touch queries what they find.
ENUM(RenderLayer, Default = 0, UI = 5, WorldCat = 8, WorldCatEquip, MainhallCanvas, MainUI, UICat, UICatEquip, PopupUI)

// The number of the layer of a name, or -1.
int renderLayer(std::string_view name);
