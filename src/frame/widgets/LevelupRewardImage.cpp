#include "frame/widgets/LevelupRewardImage.h"

LISTED(LevelupRewardImage)
