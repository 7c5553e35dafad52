/*
 * Logs each salary request before the shared rules answer it, and turns a team's summed season
 * salaries into one day's wage figure.
 */
#include "salary_model.h"

#include "log.h"
#include "numbers.h"

int SalaryModel::ReturnSalary(float average, int special) {
    Log::write(Numbers::shortest(average) + "  " + QString::number(special));
    return SalaryRules::ReturnSalary(average, special);
}

bool SalaryModel::RefreshRiderSalaries(int team) {
    // coalesce gives 0 for a team without contracted riders, whose sum would otherwise be null.
    const QString wages =
        "UPDATE Finanzas SET Dia = (SELECT coalesce(sum(Salary), 0) / %2 FROM Rider"
        " INNER JOIN RiderContract ON RiderContract.RiderCode = Rider.RiderCode WHERE TeamCode = %1)"
        " WHERE Indice = 7";
    EjecutarNonQuery(paths[0], wages.arg(team).arg(wageDays));
    return true;
}
