#include "frame/widgets/LevelupRewardImage.h"
