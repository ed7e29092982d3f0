/*
 * Makes the overlay known to the player's tutManager on creation; one created later takes its
 * place.
 */
#include "story/tutorial/overlay/ObjectHolder.h"

#include "core/Player.h"
#include "story/tutorial/overlay/ArrowControl.h"
#include "story/tutorial/overlay/CutOutControl.h"
#include "story/tutorial/overlay/TutorialScroll.h"

LISTED(ObjectHolder)

void ObjectHolder::created() { Player::instance().tutManager.m_objHolder = this; }
