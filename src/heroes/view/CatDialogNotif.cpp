#include "heroes/view/CatDialogNotif.h"

LISTED(CatDialogNotif)

void CatDialogNotif::showDialog(const std::string& text) {
	m_text->setText(text);
	m_animator->setTrigger("show");
}
