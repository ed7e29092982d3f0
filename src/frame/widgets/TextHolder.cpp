#include "frame/widgets/TextHolder.h"
