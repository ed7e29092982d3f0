/*
 * Keeps the consent flag and the age as two numbers in Preferences, where a getter and its setter
 * must share one key to find the same value.
 */
#include "core/settings/GDPRManager.h"

#include "engine/data/Preferences.h"

namespace {
constexpr const char* confirmedKey = "m_hasConfirmedGDPR";
constexpr const char* ageKey = "m_gdprAge";
} // namespace

bool GDPRManager::hasConfirmedGDPR() { return Preferences::instance().number(confirmedKey) > 0; }
void GDPRManager::setHasConfirmedGDPR(bool confirmed) { Preferences::instance().set(confirmedKey, confirmed ? 1 : 0); }
int GDPRManager::gdprAge() { return Preferences::instance().number(ageKey, -1); }
void GDPRManager::setGdprAge(int age) { Preferences::instance().set(ageKey, age); }
