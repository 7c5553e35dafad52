#include "debt_question.h"

#include "desk.h"

DebtQuestion::DebtQuestion(Desk& desk) : desk_(desk), panel_(desk) {}

void DebtQuestion::ask(int cost, std::function<void()> work) {
    balance_ = desk_.salaries.ParseMoney(desk_.balance() - cost);
    work_ = std::move(work);
    emit asked();
    panel_.open();
}

void DebtQuestion::accept() {
    if (!panel_.isOpen()) return;
    panel_.close();
    std::exchange(work_, {})();
}

#include "moc_debt_question.cpp"
