#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "heroes/roster/IceboxList.h"

class BuyIceboxLimitPopup;
class IceboxCatCard;
class IceboxInfo;
class RowList;

// The roster screen: every hero that the player owns, a page of cards at a time, with one of them selected for the
// details panel. Only the page's heroes have figures, so a full roster costs hardly more than a small one.
class Icebox : public Window {
public:
	// What the controls call. A list that has changed has the first hero of its page selected.
	void sortList();
	void updateCatTab();
	void UpdateSearchString(std::string text);
	void buyLimit();
	// Back to the hall.
	void Hide() override;

	// What the details panel calls when it has changed the selected hero.
	IceboxVirtualCatCard* getVirtualCatCard(int id) const { return m_list.getVirtualCatCard(id); }
	void updateMarks(); // favourite, or in the hall
	void updateCat();   // its name, level, rank or look
	void removeCat();   // it has left

private:
	void started() override;
	void bindToPlayer();
	void showFromStart();
	void showList();
	void CatClicked(IceboxVirtualCatCard* card);
	void select(int catID);
	void setDefaultInfo();
	void showSentHero();
	void setLimitTextAmount();

	Ref<RowList> iceboxCards;
	Ref<IceboxInfo> iceboxInfo;
	Ref<Label> m_sortButtonText, m_tabButtonText, m_limitAmountText;
	Lazy<BuyIceboxLimitPopup> m_buyIceBoxLimitPopup;
	Ref<Object> m_buyIceBoxLimitButton;
	Ref<Sound> showSound, exitSound, clickSound;

	IceboxList m_list;

	FIELDS(Icebox, iceboxCards, iceboxInfo, m_sortButtonText, m_tabButtonText, m_limitAmountText, m_buyIceBoxLimitPopup,
	       m_buyIceBoxLimitButton, showSound, exitSound, clickSound)
	OPERATIONS(Icebox, sortList, updateCatTab, UpdateSearchString, buyLimit)
};
