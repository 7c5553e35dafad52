#include "debt_question.h"

#include "desk.h"

DebtQuestion::DebtQuestion(Desk& desk) : desk_(desk), panel_(desk) {}

void DebtQuestion::ask(int cost, std::function<void()> work) {
    work_ = std::move(work);
    show(cost, {});
}

void DebtQuestion::refuse(int cost, int missing) {
    work_ = {};
    show(cost, desk_.salaries.ParseMoney(missing));
}

void DebtQuestion::show(int cost, const QString& missing) {
    balance_ = desk_.salaries.ParseMoney(desk_.balance() - cost);
    missing_ = missing;
    emit asked();
    panel_.open();
}

void DebtQuestion::accept() {
    if (!panel_.isOpen()) return;
    panel_.close();
    if (const auto work = std::exchange(work_, {})) work();
}

#include "moc_debt_question.cpp"
