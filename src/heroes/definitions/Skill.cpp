#include "heroes/definitions/Skill.h"

LISTED(Skill)
