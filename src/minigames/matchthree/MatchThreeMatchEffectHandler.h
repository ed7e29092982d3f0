#pragma once

#include "engine/assets/TextId.h"
#include "engine/interface/Label.h"
#include "engine/sound/SoundSource.h"
#include "minigames/matchthree/MatchThreeBoardManager.h"

// Celebrates matches: their tiles burst, or gather into a special one, their points rise, and a long cascade is
// praised. In some seasons, matches of certain tiles also count towards a pet.
class MatchThreeMatchEffectHandler : public Component {
public:
	void PlayAllEffects(const std::vector<MatchThreeMatch>& matches, int cascadeStep);

private:
	void burst(const MatchThreeMatch& match);
	Task MergeToOriginTile(MatchThreeMatch match);
	void showPoints(const MatchThreeMatch& match, int cascadeStep);
	void praise(int cascadeStep);
	void countForSeason(const MatchThreeMatch& match);
	void count(int& counter, Ref<Object> effect, const BoardTile& tile);

	Ref<MatchThreeBoardManager> m_board;
	Ref<SoundSource> m_matchSound; // higher with each step of a cascade
	Ref<Sound> m_specialMatchSound;
	Ref<Object> m_pointsPrefab, m_potionEffect, m_leavesEffect, m_sparkleEffect;
	Ref<Label> m_praiseText;
	std::vector<TextId> m_praises; // from the second step on

	FIELDS(MatchThreeMatchEffectHandler, m_board, m_matchSound, m_specialMatchSound, m_pointsPrefab, m_potionEffect,
	       m_leavesEffect, m_sparkleEffect, m_praiseText, m_praises)
};
